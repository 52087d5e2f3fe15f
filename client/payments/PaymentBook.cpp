/*
 * Keeps the purchases of this device in a list in memory and mirrors it to a JSON file. load fills
 * the list and sets the file, so it comes before anything that should last. begin, save and remove
 * change the list and write the whole file again. The lookups return copies: whoever changes a
 * payment must hand it to save, which finds the entry by its id.
 */
#include "client/payments/PaymentBook.h"

#include <algorithm>

#include "client/account/OV_Player.h"
#include "client/core/Fields.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "engine/storage/dates.h"
#include "engine/storage/files.h"
#include "engine/storage/list.h"

static constexpr std::chrono::hours keptFor{30 * 24};  // what was paid is kept until it is credited

bool Payment::isMine() const { return player == GlobalVariables::Player().my_id; }

Json Payment::toJson() const {
    // The state is stored as its number, from Begun as 0 to Unknown as 3. Reordering the enum
    // would change the meaning of files already written.
    return {{"state", static_cast<int>(state)},
            {"id", id},
            {"player", player},
            {"source", source},
            {"source_type", source_type},
            {"receipt", receipt},
            {"proof", proof},
            {"pack", Json::parse(pack.toJSON())},
            {"amount", amount},
            {"good", good},
            {"money", money},
            {"number", number},
            {"transferred", transferred},
            {"promoted", promoted},
            {"at", OV_Utility::ConvertToISODate(at)}};
}

Payment Payment::from(const Json& data) {
    Payment p;
    int state = Begun;
    readFields(data, "state", state, "id", p.id, "player", p.player, "source", p.source, "source_type", p.source_type,
               "receipt", p.receipt, "proof", p.proof, "pack", p.pack, "amount", p.amount, "good", p.good, "money",
               p.money, "number", p.number, "transferred", p.transferred, "promoted", p.promoted, "at", p.at);
    p.state = static_cast<State>(state);
    // Taken from the pack's own table after readFields has filled the pack, so that this value is
    // the one that stays.
    p.pack.playstore_id = OV_Utility::ParseString(OV_Utility::ParseHashtable(data, "pack"), "playstore_id");
    return p;
}

void PaymentBook::load(std::string file, DateTime now) {
    file_ = std::move(file);
    all_.clear();
    if (file_.empty()) return;
    for (auto& entry : readList(file_)) {
        // Paid and unknown payments stay however old they are. Begun and done ones go after 720
        // hours; until then a done one lets withReceipt recognise a repeated receipt. What is
        // dropped here leaves the file at the next write.
        Payment payment = Payment::from(entry);
        if (payment.state == Payment::Paid || payment.state == Payment::Unknown || now - payment.at < keptFor)
            all_.push_back(std::move(payment));
    }
}

void PaymentBook::write() const {
    if (file_.empty()) return;
    Json entries = Json::array();
    for (auto& payment : all_) entries.push_back(payment.toJson());
    // A failure is only logged. The list in memory stays whole, and the next change writes all of
    // it again.
    if (!writeFile(file_, entries.dump())) client().log("The payments of this device could not be saved.");
}

Payment PaymentBook::begin(std::string source, std::string source_type, const OV_IAP& pack) {
    Payment payment;
    payment.id = OV_Config::GenerateUniqueID(20);
    payment.player = GlobalVariables::Player().my_id;
    payment.source = std::move(source);
    payment.source_type = std::move(source_type);
    payment.pack = pack;
    // Fixed at the start, so that a later change of the offer does not alter this purchase.
    payment.promoted = GlobalVariables::usingFirstTimePromotion || GlobalVariables::usingSecondTimePromotion;
    payment.at = client().utc();
    save(payment);
    return payment;
}

void PaymentBook::save(const Payment& payment) {
    // A known id is replaced in its place and a new one goes to the end, which keeps the list in
    // the order of beginning. begun relies on this when it searches from the back.
    const auto old = std::find_if(all_.begin(), all_.end(), [&](auto& p) { return p.id == payment.id; });
    if (old == all_.end())
        all_.push_back(payment);
    else
        *old = payment;
    write();
}

void PaymentBook::remove(const Payment& payment) {
    // The file is written only if an entry was really erased.
    if (std::erase_if(all_, [&](auto& p) { return p.id == payment.id; })) write();
}

std::string PaymentBook::open() const {
    // A line break stands before each line, so the text can be appended to another; it is empty if
    // nothing is open.
    std::string lines;
    for (auto& p : all_)
        if ((p.state == Payment::Paid && !p.isForGems()) || p.state == Payment::Unknown)
            lines += "\n" + localText(p.at, "%F") + " " + p.source + " " + p.pack.sku + " " + p.receipt;
    return lines;
}

Payment PaymentBook::begun(const std::string& source, std::optional<double> price) const {
    for (auto p = all_.rbegin(); p != all_.rend(); ++p)
        if (p->state == Payment::Begun && p->source == source && (!price || p->pack.Costs(*price))) return *p;
    return {};
}

Payment PaymentBook::withReceipt(const std::string& source, const std::string& receipt) const {
    // Payments that have just begun have an empty receipt, and an empty search would find one of
    // them. The state does not matter here: done and unknown ones are found too.
    for (auto& p : all_)
        if (!receipt.empty() && p.source == source && p.receipt == receipt) return p;
    return {};
}
