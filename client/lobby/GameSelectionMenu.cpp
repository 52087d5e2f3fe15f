#include "client/lobby/GameSelectionMenu.h"

#include "client/core/GlobalVariables.h"
#include "client/core/MyConfigurationsManager.h"
#include "client/core/OV_Config.h"
#include "client/lobby/Menu_Help.h"
#include "client/rooms/RoomInfoItem.h"
#include "client/text/FontSelector.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/SpawnManager.h"
#include "engine/storage/unicode.h"

SCRIPT(GameSelectionMenu, Menu, parentRoomsItem, txtTitle, btnHowToPlay, onHowToPlay)

static bool isFor(const OV_RoomInfo& tier, GameType game, double build) {
    return tier.published && build >= tier.min_build_code &&
           (tier.secondary_type.empty() || tier.secondary_type == lower(nameOf(game)));
}

void GameSelectionMenu::SetupMenu() {
    Menu::SetupMenu();
    txtTitle->SetText("ID_Game_" + Box_Help::NameOf(GlobalVariables::gameType));
    for (auto* item : itemsList) item->DeSpawn();
    itemsList.clear();
    auto& configurations = the<MyConfigurationsManager>();
    auto& spawner = the<SpawnManager>();
    auto& config = the<OV_Config>();
    for (auto& entry : configurations.GetRoomInfos()) {
        const OV_RoomInfo tier(entry);
        if (!isFor(tier, GlobalVariables::gameType, config.curBundleVersion)) continue;
        auto* item = spawner.SpawnRoomInfoItem(*parentRoomsItem);
        if (!item) continue;
        item->Initialise(tier);
        itemsList.add(item);
    }
}

void GameSelectionMenu::onBack() { the<MainMenuManager>().CreateMenu(MenuType::MainMenu); }
void GameSelectionMenu::onHowToPlay() { the<Box_Help>().Show(); }
