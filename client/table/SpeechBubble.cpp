#include "client/table/SpeechBubble.h"

#include "client/text/FontSelector.h"
#include "client/ui/AnimatedObject.h"
#include "client/ui/UI_Image.h"

// The chat has all of it. More would lie over the next seat.
static std::string beginningOf(const std::string& message) {
    constexpr int most = 50;
    std::size_t end = 0;
    for (int letters = 0; end < message.size(); ++end)
        if ((message[end] & 0xc0) != 0x80 && ++letters > most) return message.substr(0, end) + "…";
    return message;
}

void SpeechBubble::Show(const std::string& message, const std::string& sticker_url) const {
    const bool isSticker = !sticker_url.empty();
    Turn(isSticker);
    text->Text(isSticker ? "" : beginningOf(message));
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
