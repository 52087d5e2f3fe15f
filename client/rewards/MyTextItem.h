/*
 * Keeps its own copy of the phrase, which is what editing starts from and whose id deleting sends.
 */
#pragma once
#include "client/catalogue/OV_PlayerText.h"
#include "client/ui/UI_Button.h"

// One of the player's own phrases.
class MyTextItem : public Script {
public:
    void Initialise(OV_PlayerText playerText);
    void onEdit();
    void onDelete();
    void callbackTextUpdate(const WebRequest& request);

    Ref<FontSelector> txtTitle;
    Ref<UI_Button> btnEdit, btnDelete;
    OV_PlayerText playerText;
};
