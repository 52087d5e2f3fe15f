#pragma once
#include "client/avaters/AvaterStatus.h"
#include "client/catalogue/OV_Avater.h"
#include "client/ui/PoolObject.h"

class UI_Button;
class UI_Image;

// A row of the avatar list: its screen opens the tapped one.
class AvaterItem : public PoolObject {
public:
    void Initialise(const OV_Avater&);
    void onItemClicked();

    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<UI_Button> btnItem;
    Ref<AvaterStatus> status;
    OV_Avater avater;
};
