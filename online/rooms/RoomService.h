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

    // As somebody sees them who brings company.
    struct Table {
        std::string name;
        int limit;
        Properties properties;
        std::vector<std::string> people;  // their user ids
        bool open;                        // to anybody
        bool forFriends;                  // made without looking for another one
    };
    std::vector<Table> tables() const;

    // What the back-end hears, which keeps the money of the tables: who is together, and whom the master gives a pot.
    std::function<void(const TableCompany&)> companyChanged;
    std::function<void(std::int64_t room, const std::string& user, std::int64_t amount)> awarded;

private:
    void read(Peer, std::string_view message) override;
    void forget(Peer) override;
    std::string refusal(const std::string& why) const override;

    struct Inside;
    std::unique_ptr<Inside> inside_;
};
