#pragma once
#include "engine/engine.h"

class FontSelector;
class UI_Button;

enum class AvaterAnimation { Angry, Cry, FeelingDown, Kick, Punch, Punch02, FlyKiss, GunShoot, Jump, Max };
NAMES(AvaterAnimation, Angry, Cry, FeelingDown, Kick, Punch, Punch02, FlyKiss, GunShoot, Jump, Max)

// Names one movement of an avatar; a tap tells its listener by onAvaterAnimClicked.
class btnAvaterAnimation : public Script {
public:
    void Initialise(SceneObject& listener, AvaterAnimation);
    void onItemClicked();

    Ref<UI_Button> btnMain;
    Ref<FontSelector> txtMessage;
    AvaterAnimation animType = AvaterAnimation::Angry;
    Ref<SceneObject> listener;
};
