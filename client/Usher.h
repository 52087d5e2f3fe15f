#pragma once
#include <map>
#include <string>
#include <vector>

#include "online/rooms/RoomService.h"

// Leads bots to people who sit alone, and away again when people fill the table. It knows nothing of how they get
// there.
class Usher {
public:
    using Table = RoomService::Table;
    struct Bot {
        std::string account;
        bool isFree = false;  // stands in the hub
    };
    struct Order {
        std::string bot;
        const Table* table;  // of those that were given; none: he leaves his, after the round
    };
    // To be asked now and then; `now` in seconds.
    std::vector<Order> orders(const std::vector<Table>&, const std::vector<Bot>&, double now);
    int missing() const { return missing_; }  // bots that people waited for in vain

private:
    struct Errand {
        std::string room;  // empty: away from the table
        double until;
    };
    struct Company;  // what a table has, and should have
    void forgetErrands(const std::vector<Table>&, const std::vector<Bot>&, double now);
    Company companyAt(const Table&, const std::vector<Bot>&, double now);
    Order sendsAway(Company&, double now);

    std::map<std::string, Errand> errands_;
    std::map<std::string, double> seen_;  // since when there has been a room of friends
    int missing_ = 0;
    double missingSince_ = 0;
};
