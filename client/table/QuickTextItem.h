/*
 * An entry that keeps its own copy of the phrase it shows, so the caller's may go away.
 */
#pragma once
#include <memory>

#include "client/ui/PoolObject.h"

class FontSelector;
class OV_PlayerText;
class OV_Text;
class UI_Button;

class QuickTextItem : public PoolObject {
public:
    void Intialise(const OV_Text&);
    void Intialise(const OV_PlayerText&);
    void onText();

    Ref<FontSelector> txtTitle;
    Ref<UI_Button> btnText;
    std::shared_ptr<OV_Text> text;  // what it sends
};
