/*
 * Shows the other person of a conversation with a mark for his role, and passes a tap to the
 * list's object.
 */
#include "client/social/btnPrivateChat.h"

SCRIPT(btnPrivateChat, PoolObject, imgIcon, defaultSprite, btnChat, txtName, onChatClicked)

void btnPrivateChat::Initialise(SceneObject& to, const OV_PrivateMessageList& entry) {
    static constexpr struct {
        const char *role, *suffix;
        Colour colour;
    } titles[] = {{"moderator", " (GM)", {82, 218, 0}},
                  {"admin", " (Admin)", {82, 218, 0}},
                  {"reseller", " (Reseller)", {242, 105, 105}}};
    listener = &to;
    conversation = entry;
    const auto& other = conversation.Other();
    std::string name = other.Name();
    Colour colour;
    // A moderator called Ann becomes "Ann (GM)". A role outside the table keeps the plain name and
    // the default colour, which also clears the colour of a row used before.
    for (auto& title : titles)
        if (other.role == title.role) {
            name += title.suffix;
            colour = title.colour;
        }
    txtName->Text(name);
    txtName->SetColor(colour);
    imgIcon->Show(other.IconUrl(), defaultSprite);
}

void btnPrivateChat::onChatClicked() {
    if (listener) listener->call("onPrivateChatClicked", conversation);
}
