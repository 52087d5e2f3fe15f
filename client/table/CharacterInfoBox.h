/*
 * A box with one text and a flag for inviting.
 */
#pragma once
#include "client/ui/HUDBox.h"

class CharacterInfoBox : public HUDBox {
public:
    static CharacterInfoBox* instance() { return sceneSingleton<CharacterInfoBox>(); }

    Ref<FontSelector> txtInfo;
    bool bInviting = false;
};
