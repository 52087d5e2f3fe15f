// A dozen people of Yangon live some weeks with the game: they come twice a day, also around midnight, leave the app
// open or close it, lose answers, and play for the contests; the house starts anew now and then. Whoever has not got
// each prize that was due to him, once and whole, is named, and so is who has got another's.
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
        for (std::size_t i = 0; i < people; ++i) {
            auto& one = people_.emplace_back(stage_, static_cast<int>(i));
            if (auto& founder = people_[i - i % Neighbour::ofAClan]; &founder != &one) founder.takesIn(one);
        }
        for (auto& one : people_) one.goes(false);
        begun_ = localDay(stage_.utc());
    }
    void passes(int day, bool troubles);
    bool allHaveTheirs();

private:
    void goesOnTo(int day, minutes time);
    void losesAnswers(bool on);
    void endsSeasons();
    Json asks(const std::string& path);
    void isWon(const std::string& contest, const std::string& money, std::int64_t amount, const std::string& winner);
    std::vector<Prize> paid();
    std::string nameOf(const std::string& who);

    Stage stage_;
    std::deque<Neighbour> people_;
    sys_days begun_;
    std::mt19937 chance_{1};
    std::map<std::string, std::pair<std::string, std::set<std::string>>> leaders_;  // of each contest's season
    std::map<std::pair<std::string, std::string>, std::int64_t> pools_;             // of each clan, by money
    std::vector<Prize> due_;                                                        // to the clans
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
    for (double played = 0, step = 1; played < evening; played += step) {
        const auto now = stage_.utc();
        step = localDay(now) == localDay(now + 1s) ? 1 : 0.05;  // some are finished in the last moment of a day
        stage_.advance(step);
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
        if (season != now["season"]) {
            for (auto& winner : leaders)
                for (auto [money, prize] : {std::pair("credits", "coins"), {"gems", "gems"}})
                    isWon(now["_id"], money, now[prize].get<std::int64_t>() / std::ssize(leaders), winner);
            for (std::size_t founder = 0; founder < people_.size(); founder += Neighbour::ofAClan)
                if (leaders.contains(people_[founder].clan)) people_[founder].sharesOut();
        }
        season = now["season"];
        leaders.clear();
        for (auto& row : scores)
            if (row["score"] > 0 && row["score"] == scores[0]["score"]) leaders.insert(row["scorer"]);
    }
}

// By a player, or by a clan, whose members get equal parts of its pool.
void Month::isWon(const std::string& contest, const std::string& money, std::int64_t amount,
                  const std::string& winner) {
    due_.push_back({winner, "contest", contest, money, amount});
    const auto members = std::ranges::count(people_, winner, &Neighbour::clan);
    if (!members) return;
    auto& pool = pools_[{winner, money}];
    const auto share = (pool += amount) / members;
    pool %= members;
    for (auto& one : people_)
        if (one.clan == winner) due_.push_back({one.id, "share of the clan", "", money, share});
}

std::vector<Prize> Month::paid() {
    std::vector<Prize> all;
    for (auto& payment : stage_.services.backEnd.ledger()) {
        const auto &why = payment.reason_primary, &what = payment.reason_secondary;
        const auto add = [&](const char* kind, const std::string& which) {
            all.push_back({payment.player, kind, which, payment.type, payment.amount});
        };
        if (why == "daily_login") add("day of the calendar", what);
        if (why == "daily_quest") add("quest", payment.note);
        if (why == "competition") add("contest", payment.note);
        if (why == "clan" && what == "distribute" && payment.amount > 0) add("share of the clan", "");
        if (what == "hourly_bonus") add("hourly chest", "");
        if (what == "daily_bonus") add("golden chest", "");
    }
    return all;
}

std::string Month::nameOf(const std::string& who) {
    for (auto& one : people_)
        if (one.id == who) return Guest::deviceOf(one.number);
    for (auto& one : people_)
        if (one.clan == who) return "the clan of " + Guest::deviceOf(one.number);
    return who;
}

bool Month::allHaveTheirs() {
    struct Sides {
        std::vector<Prize> due, got;
    };
    std::map<std::tuple<std::string, std::string, std::string, std::string>, Sides> all;
    const auto sideOf = [&](const Prize& prize) -> Sides& {
        return all[{prize.kind, prize.what, prize.money, prize.who}];
    };
    for (auto& one : people_) due_.insert(due_.end(), one.due.begin(), one.due.end());
    for (auto& prize : due_) sideOf(prize).due.push_back(prize);
    for (auto& prize : paid()) sideOf(prize).got.push_back(prize);

    bool right = true;
    std::map<std::string, std::pair<int, std::int64_t>> sums;
    for (auto& [prize, sides] : all) {
        auto& [due, got] = sides;
        auto& [kind, what, money, who] = prize;
        std::ranges::sort(due);
        std::ranges::sort(got);
        std::int64_t least = 0, most = 0, sum = 0;
        for (auto& one : due) least += one.least, most += one.most;
        for (auto& one : got) sum += one.least;
        auto& [times, amount] = sums[kind + ", " + money];
        times += static_cast<int>(got.size());
        amount += sum;
        if (std::ranges::equal(due, got, [](auto& d, auto& g) { return d.least <= g.least && g.least <= d.most; }))
            continue;
        right = false;
        std::cout << fmt::format(
            "{}: {} {} was due {} times, {} {}, and came {} times, {}\n", nameOf(who), kind, what, due.size(),
            least == most ? std::to_string(least) : fmt::format("{} to {}", least, most), money, got.size(), sum);
    }
    for (auto& [kind, sum] : sums) std::cout << fmt::format("{}: {} times, {}\n", kind, sum.first, sum.second);
    return right;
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
