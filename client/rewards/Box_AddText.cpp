#include "client/rewards/Box_AddText.h"

#include "client/core/OV_Events.h"
#include "client/core/OV_Utility.h"
#include "client/text/OV_CodeConverter.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"

SCRIPT(Box_AddText, HUDBox, inputFieldText, btnSubmit, onSubmit)

static constexpr std::size_t shortestText = 5;

void Box_AddText::Show(const OV_PlayerText& text) {
    HUDBox::Show();
    playerText = text;
    inputFieldText->Text(text.localised_title);  // in Unicode, like what a keyboard adds to it
    btnSubmit->SetInteractable(true);
}

void Box_AddText::onSubmit() {
    const std::string typed = inputFieldText->Text();
    if (utf16(typed).size() < shortestText) {
        Notices::Toast("ID_NeedFiveOrMoreCharacters");
        return;
    }
    const bool bZawgyi = OV_CodeConverter::DetectEncoding(typed) == OV_CodeConverter::MyanmarFontType::Zawgyi;
    const std::string unicode = bZawgyi ? OV_CodeConverter::ConvertZawgyiToUnicode(typed) : typed;
    const std::string zawgyi = bZawgyi ? typed : OV_CodeConverter::ConvertUnicodeToZawgyi(typed);
    btnSubmit->SetInteractable(false);
    const auto done = answerTo(this, &Box_AddText::callbackTextUpdate).awaited();
    if (playerText.my_id.empty())
        OV_PlayerText::CreateNewPlayerText(unicode, zawgyi, done).letGo();
    else
        OV_PlayerText::UpdatePlayerText(playerText.my_id, unicode, zawgyi, done).letGo();
}

void Box_AddText::callbackTextUpdate(const WebRequest& request) {
    btnSubmit->SetInteractable(true);
    if (request.responseCode != 200) return;
    OV_Events::FireTextUpdatedEvent(true);
    Hide();
}
