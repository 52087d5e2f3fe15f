/*
 * Disturbs some requests for money on their way to the back-end. meets() sorts them into kinds by
 * their reasons and their sign, and keeps a count for each kind in kinds_; it returns an answer of
 * its own for a disturbed request, and nothing for one that should go its usual way. told() hands
 * over the story so far and empties it, while counts() leaves the totals as they are.
 */
#include "bench/rounds/Payments.h"

#include <fmt/format.h>

#include "client/core/GameType.h"
#include "engine/storage/json.h"

// Names of rooms are all different, and say nothing of a payment.
static std::string reasonIn(const Json& body, const char* member) {
    const auto text = body.value(member, std::string());
    GameType game;
    if (parse(text, game)) return "game";
    // Small letters and underscores, as in "won_bank", stay as they are; a text with a digit or a
    // capital becomes "room", so new rooms do not make new kinds.
    return text.find_first_not_of("abcdefghijklmnopqrstuvwxyz_") == std::string::npos ? text : "room";
}

std::optional<BackEnd::Answer> Payments::meets(int client, const WebRequest& request) {
    const auto isFor = [&](const char* what) { return request.url.find(what) != std::string::npos; };
    if (!disturbed || isFor("custom_data") || !(isFor("/value") || isFor("/temporary_value"))) return {};
    const auto body = Json::parse(request.body, nullptr, false);
    if (!body.is_object()) return {};
    const auto amount = body.value("amount", std::int64_t(0));
    const auto name = fmt::format("{}/{}{}", reasonIn(body, "reason_primary"), reasonIn(body, "reason_secondary"),
                                  amount < 0 ? "-" : "+");
    if (name == "test/+" || name == "test/-") return {};

    auto& kind = kinds_[name];
    ++kind.seen;
    // A repeat by the same client meets the same trouble, as met does not change here.
    if (kind.again > 0 && kind.client == client) {
        --kind.again;
    } else if (kind.seen >= kind.next) {
        // The second request of a kind is the first to be disturbed, and the next one follows 10
        // to 69 requests later: at seen = 2 with 5 drawn, next is 17.
        kind.next = kind.seen + 10 + static_cast<int>(chance_() % 60);
        kind.again = static_cast<int>(chance_() % 4 ? chance_() % 3 : 6);  // then the pot is somebody's
        kind.client = client;
        ++kind.met;
    } else {
        return {};
    }
    const auto trouble = static_cast<Trouble>(kind.met % Troubles);
    static constexpr const char* names[] = {"has no answer", "does not arrive", "fails"};
    told_ += fmt::format("{}the payment {} of #{} {}", told_.empty() ? "" : ", ", name, client - 1, names[trouble]);
    // Here the back-end does carry out the payment and its answer is dropped, so a repeat reaches
    // a back-end that already knows the request.
    if (trouble == AnswerLost) backEnd_.answer(request);
    return BackEnd::Answer{trouble == Failed ? 503 : 0, ""};
}

std::string Payments::told() { return std::exchange(told_, {}); }

std::string Payments::counts() const {
    std::string text;
    for (auto& [name, kind] : kinds_)
        text += fmt::format("  {}: {}, {} of them disturbed\n", name, kind.seen, kind.met);
    return text;
}
