/*
 * Fills the bubble at a seat with a text, a sticker or the notice of a turn. Both ways in call
 * Turn first, so that nothing of the kind shown before stays visible, and then give the bubble its
 * time.
 */
#include "client/table/SpeechBubble.h"

#include "client/core/OV_Utility.h"
#include "client/text/FontSelector.h"
#include "client/text/MMText.h"
#include "client/ui/AnimatedObject.h"
#include "client/ui/UI_Image.h"

void SpeechBubble::Show(const std::string& message, const std::string& sticker_url) const {
    constexpr std::size_t most = 50;  // letters: more would lie over the next seat, and the chat has all of them
    const bool isSticker = !sticker_url.empty();
    Turn(isSticker);
    // Converted before it is cut, so that the limit counts the letters as they are shown.
    text->Text(isSticker ? "" : OV_Utility::CutoutString(MMText::shownText(message), most));
    bubble->ScaleAndHide(4);
    if (!isSticker) return;
    sticker->Show(sticker_url, placeholder);
}

void SpeechBubble::ShowTurn() const {
    Turn(false);
    text->SetText("ID_MyTurn");
    bubble->ScaleAndHide(1.5f);
}

void SpeechBubble::Turn(bool isSticker) const {
    bubble->object().setActive(true);
    back->setActive(!isSticker);
    sticker->object().setActive(isSticker);
}
