#include "client/ui/UI_Dropdown.h"

SCRIPT(UI_Dropdown, Script, onValueChanged)

void UI_Dropdown::created() { NOT_BUILT(); }
int UI_Dropdown::Value() const { NOT_BUILT(0); }
void UI_Dropdown::Value(int) { NOT_BUILT(); }
std::string UI_Dropdown::Text() const { NOT_BUILT({}); }
void UI_Dropdown::SetInteractable(bool) { NOT_BUILT(); }
void UI_Dropdown::AddEventListener(SceneObject&, std::string) { NOT_BUILT(); }
void UI_Dropdown::SetNewValues(const std::vector<std::string>&) { NOT_BUILT(); }
void UI_Dropdown::onValueChanged(int) { NOT_BUILT(); }
