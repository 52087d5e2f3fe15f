#pragma once
#include <optional>

#include "client/account/OV_Player.h"
#include "client/contests/OV_LeaderboardScore.h"
#include "client/contests/OV_LevelScore.h"
#include "client/ui/PoolObject.h"

class FontSelector;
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

// Rows of older rankings: a player with his rounds, and a score.
class btnRank : public PoolObject {
public:
    void Initialise(int index, const OV_Player& player);
    void onChallenge() {}

    Ref<FontSelector> txtRank, txtName, txtWin, txtLost;
    Ref<UI_Button> btnChallenge;
};
class btnLeaderboard : public PoolObject {
public:
    void Initialise(int index, const OV_LevelScore& score);

    Ref<FontSelector> txtRank, txtName, txtScore;
};
