#pragma once
#include "client/catalogue/OV_Notification.h"
#include "client/ui/PoolObject.h"

class FontSelector;
class UI_Button;
class UI_Image;

// A notice in the list. A tap leads to the person or the chat that it is about.
class MyTransferItem : public PoolObject {
public:
    void Initialise(OV_Notification record);
    void onMyItem();
    void onDelete();

    std::string defaultSprite;
    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtTitle;
    Ref<UI_Button> btnMyItem, btnDelete;
    OV_Notification notification;
};
