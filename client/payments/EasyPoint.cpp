/*
 * Builds and reads the messages for paying with an EasyPoints code. One path makes a JSON table
 * and takes its answer in runRedeemEasyPoints, which books the payment; the other makes a signed
 * XML request and reads the result in CallBackRedeem. easypointCode connects the first path's two
 * halves, so RedeemEasypoints has to run before its answer is handled.
 */
#include "client/payments/EasyPoint.h"

#include <openssl/evp.h>
#include <openssl/hmac.h>

#include <fmt/format.h>

#include <pugixml.hpp>

#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/payments/OV_IAPManager.h"
#include "client/ui/Notices.h"
#include "engine/storage/dates.h"

void EasyPoint::SetData(const Json& data) {
    OV_Resource::SetData(data);
    // The answer's fields lie one level down, in ConfirmRes, and are read from there.
    ConfirmRes = OV_Utility::ParseHashtable(data, "ConfirmRes");
    readFields(ConfirmRes, "Version", Version, "TimeStamp", TimeStamp, "MessageID", MessageID, "PartnerID", PartnerID,
               "AgentID", AgentID, "DigitalCode", DigitalCode, "ResCode", ResCode, "ResDesc", ResDesc, "TranAmount",
               TranAmount, "TranRef", TranRef, "HashValue", HashValue);
}

// Sends nothing itself: it remembers the code and returns the table for the caller to send.
Json EasyPoint::RedeemEasypoints(std::string digital_code, int amount, Reply) {
    easypointCode = digital_code;
    Json table = Json::object();
    AddAppDetails(table);
    table.update(
        {{"digital_code", digital_code},
         {"amount", amount},
         {"settings_slug", the<OV_Config>().bEasypointDemo ? "easypoints-settings-sandbox" : "easypoints-settings"}});
    return table;
}

Task<> EasyPoint::runRedeemEasyPoints(WebRequest reply) {
    if (reply.responseCode != 200) co_return;
    auto parsing = LoadJObjectAsync(reply.text);
    const EasyPoint answer(co_await std::move(parsing));
    // "00" is the one result taken as success; any other shows the answer's own description and
    // books nothing.
    if (answer.ResCode != "00") {
        Notices::Tell("Error", answer.ResDesc);
        co_return;
    }
    the<OV_IAPManager>().MakeIAPPaymentSucceed(
        the<OV_IAPManager>().PaymentFor("easypoints", easypointCode, easypointCode));
}

// ---- the partner's interface

std::string EasyPoint::GetCurrencyCode(int amount) { return fmt::format("{:0>10}00", amount); }

std::string EasyPoint::ByteArrayToHexString(std::string_view bytes) {
    std::string text;
    // Without the cast a byte above 7F could be formatted as a negative number. Two digits are
    // kept for small bytes, so 0A gives "0A".
    for (char c : bytes) text += fmt::format("{:02X}", static_cast<unsigned char>(c));
    return text;
}

std::string EasyPoint::getHMAC(const std::string& signatureString, const std::string& secretKey) {
    // Room for the largest digest; SHA-1 fills 20 bytes, which become 40 hex digits.
    unsigned char digest[EVP_MAX_MD_SIZE];
    unsigned length = 0;
    HMAC(EVP_sha1(), secretKey.data(), static_cast<int>(secretKey.size()),
         reinterpret_cast<const unsigned char*>(signatureString.data()), signatureString.size(), digest, &length);
    return ByteArrayToHexString({reinterpret_cast<const char*>(digest), length});
}

std::string EasyPoint::GenerageXMLTag(const std::string& easypointCode) {
    const auto now = client().utc();
    // Taken from the same moment as the seconds, and padded to three digits, so 7 ms is written as
    // "007".
    const auto thousandths = std::chrono::floor<std::chrono::milliseconds>(now).time_since_epoch().count() % 1000;
    const auto& pack = GlobalVariables::iapItem;
    const auto& config = the<OV_Config>();
    // The order matters, since the values are joined in it for signing. A price of 1500 becomes
    // "000000150000": ten padded digits and two zeros. Without a pack the amount is all zeros.
    const std::pair<const char*, std::string> parts[] = {
        {"Version", "1.1"},
        {"TimeStamp", fmt::format("{}:{:03}", utcText(now, "%F %T"), thousandths)},
        {"MessageID", "1"},
        {"PartnerID", config.PartnerID()},
        {"DigitalCode", easypointCode},
        {"TranAmount", GetCurrencyCode(pack ? static_cast<int>(pack->localised_price) : 0)}};

    pugi::xml_document request;
    auto top = request.append_child("ConfirmReq");
    std::string toSign;
    for (auto& [name, value] : parts) {
        top.append_child(name).text().set(value.c_str());
        // The plain value is signed, before any escaping that the XML applies to it.
        toSign += value;
    }
    // Added after the loop, because the hash covers the other values and cannot cover itself.
    top.append_child("HashValue").text().set(getHMAC(toSign, config.PartnerKey()).c_str());
    std::ostringstream text;
    request.save(text, "", pugi::format_raw | pugi::format_no_declaration);
    return text.str();
}

int EasyPoint::CallBackRedeem(const WebRequest& reply) {
    pugi::xml_document answer;
    // A failed or unreadable answer leaves ResCode and ResDesc as they were.
    if (reply.responseCode != 200 || !answer.load_string(reply.text.c_str())) return 0;
    // Matches at any depth, and the last match stays.
    for (auto node : answer.select_nodes("//ResCode")) ResCode = node.node().text().get();
    for (auto node : answer.select_nodes("//ResDesc")) ResDesc = node.node().text().get();
    return 0;
}
