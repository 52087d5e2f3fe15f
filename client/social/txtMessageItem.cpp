/*
 * Shows a line of text with its animations and gives the object back to the pool after four
 * seconds.
 */
#include "client/social/txtMessageItem.h"

SCRIPT(txtMessageItem, PoolObject, txtMessage)

void txtMessageItem::Started() { animators = object().below<ItemAnimator>(); }

void txtMessageItem::Initialise(const std::string& text) {
    txtMessage->SetText(text, false, ELanguage::English);
    Show();
    callLater(4, [this] { Hide(); });
}

void txtMessageItem::Show() {
    for (auto* animator : animators) {
        // Brought to the hidden state at once, so that a reused notice plays its entrance from the
        // beginning.
        animator->HideAnimationsIntant();
        animator->ShowAnimations();
    }
}

void txtMessageItem::Hide() {
    for (auto* animator : animators) animator->HideAnimations();
    if (object().active()) DeSpawn();
}
