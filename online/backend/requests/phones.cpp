/*
 * Sends a short code by text message and, once it comes back, writes the number into the account.
 * The two requests meet in one phone_codes record: sendCode writes it, checkCode reads it, counts
 * its wrong tries and removes it on success. The day's counters run under the user and under the
 * number separately, so changing one of them does not get round the other.
 */
#include "online/backend/Attempts.h"
#include "online/backend/Call.h"

// One-time passwords prove that a phone number is the player's own. Codes are short and messages cost money, so both
// are counted, for the account and for the number.

static constexpr std::chrono::minutes codeLasts{10};
static constexpr int mostTries = 5, mostCodes = 10, mostWrong = 10;  // for one code; in a day

static void checkTries(const Call& call, const std::string& kind, const std::string& number, int most) {
    for (auto& who : {call.user, number})
        if (Attempts{call.books}.count(kind + who) >= most) throw Refusal(429, "ID_TooManyTries");
}
static void count(const Call& call, const std::string& kind, const std::string& number) {
    for (auto& who : {call.user, number}) Attempts{call.books}.add(kind + who);
}

// An account keeps one number for each operator.
static const char* operatorOf(const std::string& number) {
    return number.starts_with("099")   ? "ph_ooredoo"
           : number.starts_with("097") ? "ph_telenor"
           : number.starts_with("096") ? "ph_mytel"
                                       : "ph_mpt";
}

static Json sendCode(Call& call) {
    const std::string number = call.text("ph_no", 30);
    if (number.empty()) throw Refusal(400, "ID_InvalidPhoneNum");
    if (!call.sendSms) throw Refusal(503, "ID_NoMessagesNow");
    for (auto& who : {call.user, number})
        if (Attempts{call.books}.count("code for " + who, std::chrono::minutes(1)))
            throw Refusal(429, "ID_CodeSentJustNow");
    checkTries(call, "code for ", number, mostCodes);
    checkTries(call, "wrong code for ", number, mostWrong);
    // Counted only after the checks above, so a request they refuse uses up none of the day's ten.
    count(call, "code for ", number);
    // Five digits in every case, as the remainder is below 90000: a random 00ff is 255 and gives
    // 10255.
    const std::string code = std::to_string(10000 + std::stoul(randomText(4), nullptr, 16) % 90000);
    // The user's id is the key, so a new code takes the place of the last one and its tries start
    // from 0.
    Json record = {{"_id", call.user},
                   {"number", number},
                   {"code", fingerprint(code)},
                   {"tries", 0},
                   {"until", call.books.text(call.books.now + codeLasts)}};
    call.books.save("phone_codes", record);
    call.sendSms(number, "Your verification code is " + code);  // phones find it by this word
    return Json::object();
}

static Json shown(const Call& call, Json account) {
    account["_id"] = {{"$oid", call.user}};
    return account;
}

static Json checkCode(Call& call) {
    Json record = call.books.find("phone_codes", call.user), account = call.account();
    const std::string number = call.text("ph_no", 30);
    if (record.is_null() && !number.empty() && account.value(operatorOf(number), "") == number)
        return shown(call, account);  // proved already: the answer was lost
    // The null test must stay first, since the others read the record. After five wrong tries even
    // the right code is refused.
    if (record.is_null() || record["until"] < call.books.timeText() || record["number"] != number ||
        record["tries"] >= mostTries)
        throw Refusal(400, "ID_CodeExpired");
    checkTries(call, "wrong code for ", record["number"], mostWrong);
    if (record["code"] != fingerprint(call.text("code"))) {
        record["tries"] = record["tries"].get<int>() + 1;
        call.books.save("phone_codes", record);
        count(call, "wrong code for ", record["number"]);
        throw Refusal(400, "ID_CodeWrong", true);
    }
    // A code works once. The same request sent again finds no record and is answered from the
    // account, as above.
    call.books.remove("phone_codes", call.user);
    // A new 097 number replaces the one in ph_telenor and leaves the other operators' alone; ph_no
    // holds whichever was proved last.
    account["ph_no"] = account[operatorOf(number)] = number;
    call.books.save("users", account);
    return shown(call, account);
}

std::span<const Route> phoneRoutes() {
    static const Route routes[] = {
        {"POST", "/otp/smspoh/generate", sendCode},
        {"POST", "/otp/verify", checkCode},
    };
    return routes;
}
