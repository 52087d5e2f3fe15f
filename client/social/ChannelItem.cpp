/*
 * Ties a row to an account and loads its picture; a null account leaves the picture as it was.
 */
#include "client/social/ChannelItem.h"

#include "client/account/OV_User.h"

SCRIPT(ChannelItem, PoolObject, iconProfile, txtTitle, btnChannel, onChannelClicked)

void ChannelItem::Initialise(std::shared_ptr<OV_User> account) {
    user = std::move(account);
    if (user) iconProfile->LoadImage(user->fb_id, true);
}
