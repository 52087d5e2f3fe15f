/*
 * Shows a phrase as a tappable entry and announces its localised title as "QuickTextChosen" when
 * it is tapped. Both kinds of phrase are kept as an OV_Text, so onText need not tell them apart.
 */
#include "client/table/QuickTextItem.h"

#include "client/catalogue/OV_PlayerText.h"
#include "client/catalogue/OV_Text.h"
#include "client/table/Box_QuickTexts.h"
#include "client/text/FontSelector.h"
#include "client/ui/Messenger.h"
#include "client/ui/UI_Button.h"

SCRIPT(QuickTextItem, PoolObject, txtTitle, btnText, onText)

void QuickTextItem::Intialise(const OV_Text& phrase) {
    text = std::make_shared<OV_Text>(phrase);
    txtTitle->SetText(phrase.processed_localised_text);
}

void QuickTextItem::Intialise(const OV_PlayerText& phrase) {
    text = std::make_shared<OV_Text>(phrase.toText());
    txtTitle->Text(text->localised_title);
}

void QuickTextItem::onText() {
    // An entry without a phrase sends nothing, but the box still closes.
    if (text) Messenger<std::string>::Invoke("QuickTextChosen", text->localised_title);
    the<Box_QuickTexts>().Hide();
}
