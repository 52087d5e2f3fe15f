#pragma once
#include <optional>
#include <string>
#include <vector>

// An SMS as the phone hands it on: sender, text and project id, joined by ",". The text may hold commas too.
struct ForwardedSMS {
    std::string sender, body;

    // None, with a line in the log, when it is for another application.
    static std::optional<ForwardedSMS> read(const std::string& message);
    std::vector<std::string> numbers() const { return numbersIn(body); }
    static std::string plainDigits(const std::string& text);  // Myanmar digits as 0 to 9, the rest as it is
    // Runs of digits, Myanmar ones too; as amounts are written, "1,100" is one.
    static std::vector<std::string> numbersIn(const std::string& text, bool bAmounts = true);
};
