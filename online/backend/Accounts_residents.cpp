/*
 * Fills the books once with players, clans and lines of chat from the settings named residents.
 * Players go first, each opening the clan he is the first to name, then the chat, whose lines name
 * their speakers by place in that list. All of it is one change.
 */
#include "online/backend/Accounts.h"
#include "online/backend/Call.h"
#include "online/backend/Catalogue.h"
#include "online/backend/Inside.h"
#include "online/backend/Logins.h"

// Opens a user without adding a login to it, and gives back the id of its player.
static std::string playerOf(Books& books, const Json& resident) {
    const std::string player =
        books.playerOfUser(Logins{books}.open(resident["name"], {{"images", Logins::pictures(resident["picture"])}}));
    books.change(player, [&](Json& record) {
        record["status_message"] = resident["status_message"];
        for (auto* points : {"gift_points", "rank_points"}) record["custom_data"][points] = resident[points];
    });
    return player;
}

void Accounts::moveIn() {
    auto& books = backEnd_.inside_->books;
    if (!books.remembered("residents").empty()) return;
    books.now = backEnd_.now;
    Database::Change change(books.base);
    // The mark is kept in the same change as the people, so a start that fails halfway leaves no
    // mark and the next one tries again.
    books.remember("residents", "here");
    const Json& residents = settings("residents");
    // Ids of the clans opened so far, empty until the first member comes. Residents of clans 2, 0
    // and 2 open the third clan, then the first, and the last of them joins the third.
    std::vector<std::string> clans(residents["clans"].size());
    std::vector<std::string> players;
    for (auto& resident : residents["players"]) {
        const std::string player = players.emplace_back(playerOf(books, resident));
        std::string clan;
        // A number below zero means no clan.
        if (const int number = resident["clan"]; number >= 0) {
            const auto at = static_cast<std::size_t>(number);
            if (clans.at(at).empty()) clans[at] = openClan(books, player, residents["clans"][at]);
            clan = clans[at];
            books.change(player, [&](Json& record) { record["clan_id"] = clan; });
        }
        if (const std::int64_t score = resident["tournament_score"]) addToEach(books, player, clan, score);
    }
    for (auto& said : residents["chat"]) {
        const Json who = books.player(players.at(said["player"]));
        Json line = {{"user_id", who["user_id"]},
                     {"player_id", who["_id"]},
                     {"player_name", who["name"]},
                     {"fb_id", ""},
                     {"picture_url", who["images"]["profile_url_100"]},
                     {"message", said["message"]},
                     {"sticker_id", ""},
                     {"sticker_url", said.value("sticker", "")},
                     {"game", "mm"},
                     {"country_code", "mm"},
                     {"room_name", "public"},
                     {"type", "public"}};
        books.save("chat_messages", line);
    }
    change.keep();
}
