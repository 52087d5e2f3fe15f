/*
 * Shows one emoji as a button and passes a click on to its listener by name, with the emoji as an
 * int.
 */
#include "client/table/btnEmoji.h"

#include "client/ui/UI_Button.h"

SCRIPT(btnEmoji, Script, btnMain, image, onEmojiClicked)

void btnEmoji::Initialise(SceneObject& newListener, Emoji type, const std::string& sprite) {
    listener = &newListener;
    emojiType = type;
    image->sprite = sprite;
}

void btnEmoji::onEmojiClicked() {
    if (listener) listener->call("onEmojiClicked", static_cast<int>(emojiType));
}
