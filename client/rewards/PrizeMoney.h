#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/engine.h"
#include "engine/storage/json.h"

// Money that the player has won and that the back-end is asked to add to his balance. It arrives once, whatever becomes
// of an answer or of the app: until then it is saved as owed, and after a lost answer his transactions tell whether it
// came.
class PrizeMoney {
public:
    // From now on owed to the signed-in player. `type` is "credits" or "gems".
    static PrizeMoney Won(std::string reason_primary, std::string reason_secondary, std::string type,
                          std::int64_t amount);
    static std::vector<PrizeMoney> Owed(std::string_view reason_primary);  // oldest first

    std::string Reason() const;  // the secondary one
    std::string Type() const;
    std::int64_t Amount() const;

    static Task<bool> Pay(PrizeMoney prize);  // true: it is on the balance

private:
    explicit PrizeMoney(Json record) : record(std::move(record)) {}
    void Save() const;
    void Forget() const;

    Json record;
};
