#include "client/platform/ForwardedSMS.h"

#include <cctype>

#include "client/core/GlobalVariables.h"
#include "client/platform/OV_NativeWrapper.h"
#include "engine/scene/client.h"

std::optional<ForwardedSMS> ForwardedSMS::read(const std::string& message) {
    const auto first = message.find(','), last = message.rfind(',');
    if (first == message.npos) return {};
    if (first == last || message.substr(last + 1) != OV_NativeWrapper::gcmProjectID) {
        client().log("SMS Billing : Wrong Application ID");
        return {};
    }
    return ForwardedSMS{message.substr(0, first), message.substr(first + 1, last - first - 1)};
}

// The digit at this place and its length in bytes; -1 for anything else.
static int digitAt(const std::string& text, std::size_t at, std::size_t& length) {
    length = 1;
    if (at < text.size() && std::isdigit(static_cast<unsigned char>(text[at]))) return text[at] - '0';
    for (int digit = 0; auto& sign : GlobalVariables::numbersMyanmar) {
        length = sign.size();
        if (text.compare(at, length, sign) == 0) return digit;
        ++digit;
    }
    return -1;
}

std::string ForwardedSMS::plainDigits(const std::string& text) {
    std::string plain;
    for (std::size_t i = 0, length = 0; i < text.size();) {
        const int digit = digitAt(text, i, length);
        plain += digit < 0 ? text[i] : static_cast<char>('0' + digit);
        i += digit < 0 ? 1 : length;
    }
    return plain;
}

std::vector<std::string> ForwardedSMS::numbersIn(const std::string& text, bool bAmounts) {
    std::vector<std::string> numbers;
    bool inNumber = false;
    std::size_t length = 0;
    for (std::size_t i = 0; i < text.size();) {
        if (const int digit = digitAt(text, i, length); digit >= 0) {
            if (!inNumber) numbers.emplace_back();
            numbers.back() += static_cast<char>('0' + digit);
            inNumber = true;
            i += length;
        } else {
            const bool separates = bAmounts && inNumber && text[i] == ',' && digitAt(text, i + 1, length) >= 0;
            inNumber = separates;
            ++i;
        }
    }
    return numbers;
}
