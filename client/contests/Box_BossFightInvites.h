#pragma once
#include "client/ui/HUDBox.h"

// Who comes along to the boss fight.
class Box_BossFightInvites : public HUDBox {
public:
    static Box_BossFightInvites* instance() { return sceneSingleton<Box_BossFightInvites>(); }

    void onBack() override;
    void onInviteClanMembers();
    void onPlay();

    Refs<SceneObject> friendItems;  // the players of the current room
    Ref<UI_Button> btnInviteClanMembers, btnPlay;
};
