/*
 * Fills the list of avatars, from the cache if it has rows and otherwise from the server, and
 * opens the details of a tapped one.
 */
#include "client/avaters/Menu_Avaters.h"

#include "client/core/GlobalVariables.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/fillRows.h"

SCRIPT(Menu_Avaters, Menu, parentItems, OnAvaterItemClicked)

void Menu_Avaters::SetupMenu() {
    Menu::SetupMenu();
    // Once rows are cached, opening the menu sends no request; an empty cache asks again.
    if (!GlobalVariables::dataArrayAvaters.empty()) return LoadFromCache(GlobalVariables::dataArrayAvaters);
    OV_Avater::GetAvaters(
        {"index", "asc", 0, 50, "slug,type,file_name,title,description,images,content_urls,index,version,gems,credits"},
        answerTo(this, &Menu_Avaters::callbackItems).awaited())
        .letGo();
}

void Menu_Avaters::callbackItems(const WebRequest& request) {
    if (request.responseCode != 200) return;
    GlobalVariables::dataArrayAvaters = OV_Resource::LoadJArray(request.text);
    LoadFromCache(GlobalVariables::dataArrayAvaters);
}

void Menu_Avaters::LoadFromCache(const Json& rows) {
    fillRows<OV_Avater>(itemsList, &SpawnManager::SpawnAvaterItem, parentItems, rows);
}

// The row is not needed here: AvaterItem has already put its avatar into GlobalVariables, where
// Menu_AvaterDetails finds it.
void Menu_Avaters::OnAvaterItemClicked(AvaterItem*) {
    DestroyMenu();
    the<MainMenuManager>().CreateMenu(MenuType::AvaterDetailsMenu);
}
void Menu_Avaters::onBack() {
    DestroyMenu();
    the<MainMenuManager>().CreateMenu(MenuType::MainMenu);
}
