#include "client/contests/RankingMenu.h"

#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/SpawnManager.h"

SCRIPT(RankingMenu, Menu, parentItems, btnRefresh, btnPreviousPage, btnNextPage, txtPageInfo, txtYourScore, onNextPage,
       onPreviousPage, onRefresh)

void RankingMenu::Started() {
    Menu::Started();
    btnRefresh->AddEventListener(object(), "onRefresh");
    btnPreviousPage->AddEventListener(object(), "onPreviousPage");
    btnNextPage->AddEventListener(object(), "onNextPage");
}

void RankingMenu::UpdatePageInfo() {
    txtPageInfo->SetText(translated("Page {0}/{1}", {std::to_string(curPageIndex + 1), std::to_string(pages())}),
                         false);
}

void RankingMenu::turnTo(int page) {
    curPageIndex = page;
    LoadPage();
    UpdatePageInfo();
}
void RankingMenu::onNextPage() { turnTo(curPageIndex + 1 < pages() ? curPageIndex + 1 : 0); }
void RankingMenu::onPreviousPage() { turnTo(curPageIndex > 0 ? curPageIndex - 1 : pages() - 1); }

void RankingMenu::onRefresh() {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Show();
    LoadPage();
}

void RankingMenu::onBack() {
    clear();
    if (auto* menus = MainMenuManager::instance()) menus->CreateMenu(MenuType::MainMenu);
}

void RankingMenu::clear() {
    for (auto* row : itemsList) row->DeSpawn();
    itemsList.clear();
}

RequestCallback RankingMenu::answerToNewest() {
    return answerTo(this, [this, number = ++requests](const WebRequest& reply) {
        if (number == requests) callbackItems(reply);
    });
}

void RankingMenu::callbackItems(const WebRequest& request) {
    if (auto* busy = Box_BusyIndicator::instance()) busy->Hide();
    auto* spawner = SpawnManager::instance();
    if (request.responseCode != 200 || !spawner) return;
    clear();
    int rankIndex = curPageIndex * rowsOnPage;
    for (auto& record : OV_Resource::LoadJArray(request.text)) {
        auto* row = spawner->SpawnLeaderboardItem(*parentItems);
        if (!row) return;
        if (fill(*row, rankIndex++, record))
            itemsList.add(row);
        else
            row->DeSpawn();
    }
}
