#pragma once
#include <memory>
#include <string>
#include <vector>

#include "client/core/Reasons.h"
#include "engine/engine.h"
#include "engine/web/web.h"

// What the player has won and the back-end has yet to give him. It arrives once, whatever becomes of an answer or of
// the app: until then it is owed, in a file that is not cleared with settings and caches.
class PrizeMoney {
public:
    // On the balance; a free spin; a prize of the catalogue, named by `type`; a quest, by `type` and its day, `amount`.
    enum What { Money, Spin, PhoneBill, Quest };

    // From now on owed to the signed-in player. The reasons' number counts it once, in place of what was owed under it;
    // without one it gets its own.
    static PrizeMoney Won(Reasons why, std::string type, std::int64_t amount, What what = Money);
    static std::vector<PrizeMoney> Owed(std::string_view reason_primary);  // oldest first

    std::string Reason() const { return why.reason_secondary; }
    std::string Number() const { return why.number; }
    std::string Type() const { return type; }
    std::int64_t Amount() const { return amount; }

    // Nobody asks for it as long as this is kept: the price of a spin is owed before it is charged, and what it wins
    // before the wheel has shown it. When the app ends, it is owed like all others.
    [[nodiscard]] std::shared_ptr<void> Held() const;
    void Forget() const;

    static Task<WebRequest> Pay(PrizeMoney prize);  // 200: he has it
    static bool IsPaid(const WebRequest& reply);    // now, or before: that answer was lost
    // All that has no box of its own to be claimed in. False: some answer did not come.
    static Task<bool> PayTheRest();

private:
    PrizeMoney() = default;
    explicit PrizeMoney(const Json&);
    Json toJson() const;
    Json Others() const;  // that are owed beside it
    Task<WebRequest> Ask() const;

    std::string player, type;
    Reasons why;
    std::int64_t amount = 0;
    int what = Money;
};
