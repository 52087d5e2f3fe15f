#pragma once
#include "client/ui/BottomTabBox.h"

enum class MoreProfileType {
    Notes,
    MyTexts,
    MyThings,
    MyGifts,
    MyRewards,
    MyTransfers,
    MyClan,
    Clans,
    Referrals,
    Friends,
    SearchPlayers,
    BlockedPlayers,
    LastEvents,
};
NAMES(MoreProfileType, Notes, MyTexts, MyThings, MyGifts, MyRewards, MyTransfers, MyClan, Clans, Referrals, Friends,
      SearchPlayers, BlockedPlayers, LastEvents)

// The way to the player's own boxes. They come back here with Show().
class Box_MoreProfile : public BottomTabBox {
public:
    static Box_MoreProfile* instance() { return sceneSingleton<Box_MoreProfile>(); }

    void ShowTab(MoreProfileType tabType);
};
