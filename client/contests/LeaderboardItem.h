#pragma once
#include <optional>

#include "client/account/OV_Player.h"
#include "client/contests/OV_LeaderboardScore.h"
#include "client/ui/PoolObject.h"

class UI_Button;
class UI_Image;

// A row of a ranking: a player or a clan. Its index counts from 0 over all pages.
class LeaderboardItem : public PoolObject {
public:
    void Initialise(int rankIndex, const OV_Player& player, const std::string& key);  // ranked by this custom data
    void Initialise(int rankIndex, const OV_TournamentScore& score);
    void Initialise(int rankIndex, const OV_ClanWarScore& score);
    void onItemClicked();  // opens the player's profile; a clan has none

    Ref<UI_Button> btnItem;
    Ref<UI_Image> profilePicture;
    std::string defaultSprite;
    Ref<Picture> imgMedal;
    Ref<Label> txtRank, txtName, txtScore;
    std::optional<OV_TournamentScore> tournamentScore;
    std::optional<OV_ClanWarScore> clanWarScore;
    std::optional<OV_Player> player;

private:
    void show(const std::string& rank, const std::string& name, const std::string& score);
};
