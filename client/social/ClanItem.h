#pragma once
#include "client/catalogue/OV_Clan.h"
#include "client/ui/UI_Button.h"

// A clan in a list.
class ClanItem : public Script {
public:
    void Initialise(const OV_Clan& clan);
    void onClanJoinClicked();  // asks its owner
    void callbackJoin(const WebRequest&);

    Ref<Picture> imgLogo;
    Ref<FontSelector> txtName, txtCredits, txtGems, txtMembers;
    Ref<UI_Button> btnJoin;
    OV_Clan clan;
};
