#include "client/lobby/Menu_Help.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Resource.h"
#include "client/table/IngameMenuManager.h"
#include "client/text/Localisation.h"
#include "client/ui/ContentSizeTopper.h"
#include "client/ui/MainMenuManager.h"
#include "engine/storage/files.h"
#include "engine/storage/folders.h"
#include "online/rooms/RoomClient.h"

SCRIPT(Menu_Help, Menu, objHelpItem, assetHelp, parentItems)
SCRIPT(HelpItem, PoolObject, btnHelp, txtTitle, onHelp)
SCRIPT(Box_HelpDetails, HUDBox, txtTitle, txtDescription)
SCRIPT(Box_Help, HUDBox, ruleTamrel, ruleTexasPoker, ruleSlot, imgRule, txtTitle, txtDescription, contentSizeTopper)

void Menu_Help::SetupMenu() {
    Menu::SetupMenu();
    if (bInitialised) return;
    for (auto& record : OV_Resource::LoadJArray(readFile(assetPath(assetHelp)))) {
        build(*parentItems, objHelpItem).need<HelpItem>().Initialise(OV_HelpItem(record));
        bInitialised = true;
    }
}

void Menu_Help::onBack() { CreateNextMenu(MenuType::MoreRoomsMenu); }

void HelpItem::Initialise(const OV_HelpItem& topic) {
    myHelpItem = topic;
    txtTitle->SetText(topic.title);
}
void HelpItem::onHelp() {
    the<MainMenuManager>().DestroyBox();
    the<Box_HelpDetails>().Show(myHelpItem);
}

void Box_HelpDetails::Show(const OV_HelpItem& topic) {
    Show();
    txtTitle->SetText(topic.title);
    txtDescription->SetText(topic.description);
}
void Box_HelpDetails::onBack() {
    Hide();
    the<MainMenuManager>().CreateBox(MenuType::HelpMenu);
}

std::string Box_Help::NameOf(GameType game) {
    return game == GameType::DiceTraditional || game == GameType::DiceInternational ? "Dice"
           : game == GameType::Tamrel_AllIns                                        ? "TamrelAllIns"
                                                                                    : nameOf(game);
}

void Box_Help::Show() {
    HUDBox::Show();
    const auto game = GlobalVariables::gameType;
    txtTitle->SetText("ID_Game_" + NameOf(game));
    std::string rules = translated("ID_Rules_" + NameOf(game));
    if (game == GameType::Tamrel || game == GameType::Tamrel_AllIns || game == GameType::TexasPoker)
        rules += "\n\n" + translated("ID_TamrelRulesHands");
    txtDescription->Text(rules);
    for (auto* text : object().below<ScrollArea>()) text->toStart();
    imgRule->sprite = game == GameType::Tamrel || game == GameType::Tamrel_AllIns ? ruleTamrel
                      : game == GameType::TexasPoker                              ? ruleTexasPoker
                      : game == GameType::Slot                                    ? ruleSlot
                                                                                  : "";
    imgRule->object().setActive(!imgRule->sprite.empty());
}
void Box_Help::ChangeSize() { contentSizeTopper->AssignPosition(true); }
void Box_Help::onBack() {
    HUDBox::onBack();
    if (rooms().inRoom()) the<IngameMenuManager>().CreateMenu(IngameMenuType::HUDMenu);
}
