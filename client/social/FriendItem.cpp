/*
 * Shows a friend, or a player of a room, with name and picture. A FriendItem is filled either from
 * the social network or from an account; user records which, and the button, onMore and onRemove
 * depend on it.
 */
#include "client/social/FriendItem.h"

#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonUtility.h"
#include "client/text/MMText.h"

SCRIPT(FriendItem, Script, defaultSprite, imgIcon, txtName, btnMore, Initialise, onMore, onRemove)
SCRIPT(BossFight_FriendItem, PoolObject, defaultSprite, imgIcon, txtName, txtLevel)
SCRIPT(Online_FriendItem, BossFight_FriendItem, btnItem, imgAdd)

void FriendItem::Initialise(const OV_FacebookFriend& person) {
    user.reset();
    ShowPerson(person.name, person.id);
}
void FriendItem::ShowAccount(const OV_User& account) {
    user = account;
    ShowPerson(account.name, account.fb_id);
}

void FriendItem::ShowPerson(const std::string& name, const std::string& fb_id) {
    // This reads user, so both callers set or clear it before they come here.
    btnMore->object().setActive(user.has_value());
    txtName->Text(name);
    imgIcon->AssignDefault(defaultSprite);
    imgIcon->LoadImage(fb_id, true);
}

void FriendItem::onMore() {
    if (!user) return;
    OV_Player player;
    // The profile box gets the user's id and nothing else of the player.
    player.user_id = user->my_id;
    the<Box_OtherPlayerProfile>().Show(player, false);
}

void FriendItem::onRemove() {
    if (!user) return;
    // The item may show somebody else by the time the reply comes. The id is therefore kept and
    // compared, so that only the removed friend's item is hidden.
    const auto removed = [this, id = user->my_id](const WebRequest& request) {
        if (request.responseCode == 200 && user && user->my_id == id) object().setActive(false);
    };
    OV_User::RemoveFriend(user->my_id, answerTo(this, removed)).letGo();
}

void BossFight_FriendItem::Initialise(const Player& player) {
    txtName->Text(MMText::shownText(player->nickName));
    const int level = PhotonUtility::ParseInt(player->properties, PlayerKey::LevelIndex);
    txtLevel->Text(translated("Level {0}", {std::to_string(level)}));
    imgIcon->AssignDefault(defaultSprite);
    imgIcon->LoadImage(PhotonUtility::ParseString(player->properties, PlayerKey::FacebookID), true);
}
