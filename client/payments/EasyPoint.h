#pragma once
#include "client/core/OV_Resource.h"

// A voucher of the EasyPoints wallet: the partner's request and reply. Nothing sends a code yet.
class EasyPoint : public OV_Resource {
public:
    EasyPoint() = default;
    explicit EasyPoint(const Json& data) { SetData(data); }
    void SetData(const Json& data) override;

    Json ConfirmRes = Json::object();
    std::string Version, TimeStamp, MessageID, PartnerID, AgentID, DigitalCode;
    std::string ResCode;  // "00": accepted
    std::string ResDesc, TranAmount, TranRef, HashValue;

    inline static thread_local std::string easypointCode;  // the last one that was typed in

    // Gives what it would send.
    static Json RedeemEasypoints(std::string digital_code, int amount, Reply to = {});
    static Task<> runRedeemEasyPoints(WebRequest reply);

    static std::string GenerageXMLTag(const std::string& easypointCode);  // the partner's request, signed
    static std::string GetCurrencyCode(int amount);                       // 12 digits, the last two for cents
    static std::string getHMAC(const std::string& signatureString, const std::string& secretKey);
    static std::string ByteArrayToHexString(std::string_view bytes);
    int CallBackRedeem(const WebRequest& reply);  // of the partner; always 0
};
