/*
 * Registers the diary's handlers by name for the script system and defines the two that take an
 * input field, one of which reads its text.
 */
#include "tests/ui/Diary.h"

#include "client/ui/UI_StockInputField.h"

SCRIPT(Diary, Script, onTap, onOn, onOff, onValue, onChosen, onPressed, onText, onSelected, onSubmitted,
       onMessageBoxOKClicked, onMessageBoxCancelledClicked, OnImageDownloaded, OnRewardedVideoCompleted)

void Diary::onSelected(UI_StockInputField*) { note("selected"); }
void Diary::onSubmitted(UI_StockInputField* field) { note("submitted", field->text); }
