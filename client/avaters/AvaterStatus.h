#pragma once
#include "engine/engine.h"

class FontSelector;
class OV_Avater;

// What an avatar is to the player, and its title and price; the same in the list and on the avatar's own screen.
class AvaterStatus : public Script {
public:
    enum Status { Using, Bought, ForSale };

    // The list shows the first avatar of everybody as bought while another one is worn.
    Status Show(const OV_Avater&, bool bInList);

    Ref<SceneObject> objStatusBought, objStatusUsing, objStatusCost, objCoin, objGem;
    Ref<FontSelector> txtTitle, txtAmount;
};
