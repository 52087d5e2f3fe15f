// A dozen people of Yangon live some weeks with the game: they come twice a day, also around midnight, leave the app
// open or close it, lose answers, and play for the contests; the house starts anew now and then. Whoever has not got
// each prize that was due to him, once, is named.
#include <fmt/format.h>
#include <gtest/gtest.h>

#include <deque>
#include <iostream>
#include <random>

#include "bench/month/Neighbour.h"
#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "engine/storage/dates.h"

using namespace std::chrono;

static constexpr int tables[] = {12, 13, 0};  // of the tournament, of the clan war, and the smallest
static constexpr std::size_t atATable = 4;
static constexpr double evening = 240;

class Month {
public:
    explicit Month(std::size_t people) {
        stage_.restartsHouse();  // from now on its books last
        for (std::size_t i = 0; i < people; ++i) people_.emplace_back(stage_, static_cast<int>(i)).goes(false);
        begun_ = localDay(stage_.utc());
    }
    void passes(int day, bool troubles);
    bool allHaveTheirs();

private:
    void goesOnTo(int day, minutes time);
    void losesAnswers(bool on);
    void endsSeasons();
    Json asks(const std::string& path);
    std::map<std::string, int> paid(const Neighbour&);

    Stage stage_;
    std::deque<Neighbour> people_;
    sys_days begun_;
    std::mt19937 chance_{1};
    std::map<std::string, std::pair<std::string, std::set<std::string>>> leaders_;  // of each contest's season
};

void Month::goesOnTo(int day, minutes time) {
    stage_.advance(10);  // whoever has gone is known to be gone
    const auto left = duration_cast<minutes>(beginOf(begun_ + days(day)) + time - stage_.utc());
    stage_.skipped += std::max(left, minutes(0));
}

// What pays a prize is lost on its way, or done, and nobody hears of it.
void Month::losesAnswers(bool on) {
    stage_.services.instead = [=, this](int, const WebRequest& request) -> std::optional<BackEnd::Answer> {
        const bool pays = request.url.ends_with("/value") || request.url.ends_with("/value/update") ||
                          request.url.ends_with("/claim");
        if (!on || !pays || chance_() % 10) return {};
        if (chance_() % 2) stage_.services.backEnd.answer(request);
        return BackEnd::Answer{0, ""};
    };
}

void Month::passes(int day, bool troubles) {
    losesAnswers(troubles);
    for (const bool late : {false, true}) {
        goesOnTo(day, late ? hours(day % 3 ? 20 : 24) - minutes(day * 7 % 40) : hours(8) + minutes(day * 11 % 50));
        if (troubles && day % 5 == 2) stage_.restartsHouse();
        for (auto& one : people_) {
            one.comes();
            one.takesPrizes(true);
            if (!late) one.goes(chance_() % 3 == 0);
        }
    }
    for (std::size_t i = 0; i < people_.size(); ++i)
        people_[i].sitsDown(tables[(i / atATable + static_cast<std::size_t>(day)) % std::size(tables)]);
    for (double played = 0; played < evening; ++played) {
        stage_.advance(1);
        for (auto& one : people_) one.countsQuests();
    }
    for (auto& one : people_) one.getsUp();
    for (auto& one : people_) one.takesPrizes(false);
    endsSeasons();
    for (auto& one : people_) one.goes(chance_() % 3 == 0);
}

Json Month::asks(const std::string& path) {
    WebRequest request{"GET", "https://house/v1" + path};
    request.setHeader("x-auth-token", people_[0].guest.phone.does([] { return OV_Profile::AccessToken(); }));
    return parseJson(stage_.services.backEnd.answer(request).body);
}
// When a season is over, its prize is due to whoever led at the end of its last evening.
void Month::endsSeasons() {
    for (const std::string contest : {"/tournaments/grand-tournament", "/clan_wars/first-clan-war"}) {
        const Json now = asks(contest + "/info"), scores = asks(contest + "/scores?order_by=score&order=desc");
        auto& [season, leaders] = leaders_[contest];
        if (season != now["season"])
            for (auto& one : people_) one.due["contest"] += leaders.contains(one.id) + leaders.contains(one.clan);
        season = now["season"];
        leaders.clear();
        for (auto& row : scores)
            if (row["score"] > 0 && row["score"] == scores[0]["score"]) leaders.insert(row["scorer"]);
    }
}

std::map<std::string, int> Month::paid(const Neighbour& one) {
    std::map<std::string, int> all;
    for (auto& payment : stage_.services.backEnd.ledger()) {
        const auto& why = payment.reason_primary;
        if (payment.player != one.id && payment.player != one.clan) continue;
        if (why == "daily_login") ++all["day of the calendar"];
        if (payment.type != "credits") continue;
        if (why == "daily_quest") ++all["quest"];
        if (why == "competition") ++all["contest"];
        if (payment.reason_secondary == "hourly_bonus") ++all["hourly chest"];
        if (payment.reason_secondary == "daily_bonus") ++all["golden chest"];
    }
    return all;
}

bool Month::allHaveTheirs() {
    std::map<std::string, int> sum;
    bool all = true;
    for (auto& one : people_) {
        auto got = paid(one);
        for (auto& [prize, due] : one.due) {
            sum[prize] += got[prize];
            if (got[prize] == due) continue;
            all = false;
            std::cout << fmt::format("{} has got {} times his {}, and it was due {} times\n",
                                     Guest::deviceOf(one.number), got[prize], prize, due);
        }
    }
    for (auto& [prize, count] : sum) std::cout << prize << ": " << count << "\n";
    return all;
}

int main(int count, char** words) {
    int silent = 1;
    testing::InitGoogleTest(&silent, words);
    const int days = count > 1 ? std::atoi(words[1]) : 31, people = count > 2 ? std::atoi(words[2]) : 12;
    const bool calm = count > 3 && words[3] == std::string_view("calm");
    if (days < 1 || people < 1 || count > 4 || (count > 3 && !calm)) {
        std::cerr << "month [DAYS [PEOPLE [calm]]]\n";
        return 2;
    }
    Month month(static_cast<std::size_t>(people));
    for (int day = 1; day <= days; ++day) month.passes(day, !calm && day < days);  // on the last day all is made up for
    return month.allHaveTheirs() && !testing::UnitTest::GetInstance()->ad_hoc_test_result().Failed() ? 0 : 1;
}
