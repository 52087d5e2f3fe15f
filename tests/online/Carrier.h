#pragma once
#include <deque>
#include <map>

#include "online/LineService.h"
#include "online/rooms/RoomLink.h"

// Carries the messages between a service and clients of one thread, one by one, when the test says so.
class Carrier {
public:
    explicit Carrier(LineService& service) : service_(service) {
        service.userOf = [](const std::string& token) { return token == "stranger" ? "" : "user " + token; };
    }

    // A new line for this client; an earlier one has gone.
    std::unique_ptr<RoomLink> line(int client) {
        auto line = std::make_unique<Line>();
        lines_[client] = line.get();
        line->holder = &lines_[client];
        return line;
    }
    // The service reads one message of this client.
    bool carry(int client) {
        auto* line = lines_[client];
        if (!line || line->up.empty()) return false;
        const auto message = std::move(line->up.front());
        line->up.pop_front();
        deliver(service_.receive(client, message));
        return true;
    }
    // As a changed client would, which asks nobody.
    void says(int client, const std::string& message) { deliver(service_.receive(client, message)); }
    bool carryAll() {
        bool any = false;
        for (auto& [client, line] : lines_)
            while (carry(client)) any = true;
        return any;
    }
    void cut(int client) {
        if (auto* line = lines_[client]) line->cut = true;
        deliver(service_.lost(client));
    }

    void deliver(std::vector<LineService::Answer> answers) {
        for (auto& [to, message] : answers)
            if (auto* line = lines_[to]) line->down.push_back(std::move(message));
        for (int peer : service_.refused())
            if (auto* line = lines_[peer]) line->cut = true;
    }

private:
    struct Line : RoomLink {
        std::deque<std::string> up, down;
        bool cut = false;
        Line** holder = nullptr;
        ~Line() override {
            if (*holder == this) *holder = nullptr;
        }
        void send(std::string message) override { up.push_back(std::move(message)); }
        bool receive(std::string& message) override {
            if (down.empty()) return false;
            message = std::move(down.front());
            down.pop_front();
            return true;
        }
        bool lost() const override { return cut; }
        int roundTrip() const override { return 0; }
    };

    LineService& service_;
    std::map<int, Line*> lines_;
};
