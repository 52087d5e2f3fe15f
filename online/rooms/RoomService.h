#pragma once
#include <memory>

#include "online/LineService.h"
#include "online/TableCompany.h"
#include "online/rooms/value.h"

// One ordered log for each room: the service applies each message, stamps the real sender and passes it on.
class RoomService : public LineService {
public:
    RoomService();
    ~RoomService() override;

    // What the back-end knows of an account. It is stamped on whoever enters a room: nobody says it himself.
    struct Standing {
        std::string playerId, role;
    };
    std::function<Standing(const std::string& account)> standingOf;
    std::function<std::string(const std::string& account)> nameOf;  // asked at each room: he may have a new one

    // As somebody sees them who brings company.
    struct Table {
        std::string name;
        int limit;
        Properties properties;
        std::vector<std::string> people;       // their user ids
        bool open;                             // to anybody
        bool forFriends;                       // made without looking for another one
        std::vector<std::string> inVain = {};  // who waited in vain lately, for a seat or a round
    };
    std::vector<Table> tables() const;
    // What everybody at a table has told it, in the order in which they came: for whoever checks its rounds. It holds
    // until the next message.
    struct Participant {
        PlayerId id;
        const std::string &userId, &playerId;
        const Properties& properties;
    };
    std::vector<Participant> people(const std::string& table) const;

    // What the back-end hears, which keeps the money of the tables: who is together, whom the master gives a pot and
    // under which number he asks for it, and what a hand against the dealer has come to.
    std::function<void(const TableCompany&)> companyChanged;
    std::function<void(std::int64_t room, const std::string& user, std::int64_t amount, const std::string& payment)>
        awarded;
    // What somebody lays on the table, or takes out of the pot again; false: he does not have it, so nobody hears of
    // it.
    std::function<bool(std::int64_t room, const std::string& user, std::int64_t amount)> laid;
    std::function<void(std::int64_t room)> emptied;        // its pot has been given away, or is void
    std::function<std::int64_t(std::int64_t room)> lying;  // what the house holds there

    // What has become due: the lobby's news, and new masters for tables whose own says nothing. `seconds` only rise.
    std::vector<Answer> passes(double seconds);

private:
    void read(Peer, std::string_view message) override;
    void forget(Peer) override;
    std::string refusal(const std::string& why) const override;

    struct Inside;
    std::unique_ptr<Inside> inside_;
};
