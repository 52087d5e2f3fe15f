#pragma once
#include "client/catalogue/OV_Reward.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

class RewardItem : public PoolObject {
public:
    void Initialise(const OV_Reward& reward);
    void OnImageDownloaded();
    void onItemClicked() { object().callUpwards("OnAvaterItemClicked", this); }

    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtTitle;
    OV_Reward reward;
};

// The name under which prizes are announced: the Myanmar one, whatever the language.
std::string prizeName(const OV_Resource& prize);
// A picture in its own proportions, as large as its place.
void showWhole(UI_Image&);
