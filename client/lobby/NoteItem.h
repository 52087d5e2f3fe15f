#pragma once
#include "client/catalogue/OV_Note.h"
#include "client/ui/PoolObject.h"

class FontSelector;
class UI_Image;

// A piece of news in a list.
class NoteItem : public PoolObject {
public:
    void Initialise(OV_Note record);

    Ref<UI_Image> imgIcon;
    std::string defaultSprite;
    Ref<FontSelector> txtTitle, txtDescription;
    OV_Note note;
};
