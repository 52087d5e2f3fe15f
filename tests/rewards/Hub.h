#pragma once
#include <gtest/gtest.h>

#include "client/account/OV_Player.h"
#include "client/text/Localisation.h"
#include "tests/support/Phone.h"

// A new guest on the hub, whose answers from the back-end can go astray.
class Hub : public testing::Test {
protected:
    Hub() { phone.signsIn(); }

    void speaks(ELanguage language) {
        phone.does([=] { Localisation::instance()->ChangeLanguage(language); });
        phone.waits(0.1);
    }
    void scrollsTo(const std::string& button) {
        for (int i = 0; i < 6 && !phone.couldTap(button); ++i) phone.drags({540, 600}, {540, 1100});
        phone.waits(1);
    }

    std::int64_t has(std::int64_t OV_Player::*balance) { return phone.player().*balance; }
    void gets(const std::string& type, std::int64_t amount) { phone.gets(type, amount); }

    // The next request whose address ends like this is carried out, but its answer is lost; or it is refused.
    void losesAnswerTo(const std::string& path) { spoils(path, false); }
    void refuses(const std::string& path) { spoils(path, true); }

    // How often the back-end paid for this reason.
    int payments(const std::string& reason, const std::string& type) {
        int count = 0;
        for (auto& payment : phone.stage().services.backEnd.ledger())
            count += (payment.reason_primary == reason || payment.reason_secondary == reason) && payment.type == type;
        return count;
    }
    // A clock that goes back is the phone's alone.
    void passes(std::chrono::minutes time) {
        phone.stage().skipped += std::max(time, std::chrono::minutes(0));
        phone.does([=] { client().startedAt += time; });
    }

    Phone phone;

private:
    void spoils(const std::string& path, bool refused) {
        auto& services = phone.stage().services;
        services.instead = [&services, path, refused, done = false](int, const WebRequest& request) mutable {
            std::optional<BackEnd::Answer> answer;
            if (done || !request.url.ends_with(path)) return answer;
            done = true;
            if (refused) return answer = BackEnd::Answer{400, "Not now."};
            services.backEnd.answer(request);
            return answer = BackEnd::Answer{0, ""};
        };
    }
};
