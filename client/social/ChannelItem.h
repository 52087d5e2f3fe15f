/*
 * Declares a pooled row that shares ownership of its account.
 */
#pragma once
#include <memory>

#include "client/text/FontSelector.h"
#include "client/ui/PoolObject.h"
#include "client/ui/UI_Button.h"
#include "client/ui/UI_Image.h"

class OV_User;

// A row for an account.
class ChannelItem : public PoolObject {
public:
    void Initialise(std::shared_ptr<OV_User>);
    // A click does nothing, but SCRIPT lists the method by name, so it has to exist.
    void onChannelClicked() {}

    Ref<UI_Image> iconProfile;
    Ref<FontSelector> txtTitle;
    Ref<UI_Button> btnChannel;
    std::shared_ptr<OV_User> user;
};
