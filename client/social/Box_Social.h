/*
 * Switches between two tabs: ShowTab turns off the one in lastActive before it turns on the next.
 */
#pragma once
#include "client/rewards/ProfileTabBox.h"
#include "client/ui/UI_ToggleButton.h"

// Friends, and those who ask to be.
class Box_Social : public ProfileTabBox {
public:
    static Box_Social* instance() { return sceneSingleton<Box_Social>(); }

    using ProfileTabBox::Show;
    void Show() override;
    void onFriends() { ShowTab(objFriends); }
    void onRequests() { ShowTab(objRequests); }

    Ref<UI_ToggleButton> toggleFriends, toggleRequests;
    Ref<SceneObject> objFriends, objRequests;
    // Empty until the first ShowTab. Choosing the same tab again turns it off and on.
    Ref<SceneObject> lastActive;

private:
    void Forget() override;
    void ShowTab(SceneObject* tab);
};
