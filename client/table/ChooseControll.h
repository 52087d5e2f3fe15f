#pragma once
#include "client/core/Request.h"
#include "engine/engine.h"

class FontSelector;
class JackpotItem;

// The pointer of the jackpot wheel. Armed, it shows the prize below it.
class ChooseControll : public Script {
public:
    JackpotItem* ItemBelow() const;  // of the wheel, however it stands
    JackpotItem* ItemAt(float rotation) const;
    void AddItem(const JackpotItem&);
    void Rest();  // nothing has been won yet
    void callbackCreatePhoneBillReward(const WebRequest&);

    void started() override;
    void eachFrame() override;

    bool collider = false;  // armed
    bool check = false;     // a prize is being shown
    Ref<SceneObject> wheel, pointer, EffectItem, hub;
    Ref<Picture> ItemSpinComplete, imgReward;
    Ref<FontSelector> txtAmount;
};
