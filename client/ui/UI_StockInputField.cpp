#include "client/ui/UI_StockInputField.h"

SCRIPT(UI_StockInputField, TextField)

void UI_StockInputField::created() { NOT_BUILT(); }
void UI_StockInputField::AddEventListener(SceneObject&, std::string, std::string) { NOT_BUILT(); }
void UI_StockInputField::OnSelect() { NOT_BUILT(); }
void UI_StockInputField::OnSubmit() { NOT_BUILT(); }
