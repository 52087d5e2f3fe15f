/*
 * Turns the pages of a ranking and fills them with pooled rows. A derived menu's LoadPage sends
 * the request with rows() as its Reply, and the answer comes to callbackItems, which lets fill
 * decide on each record.
 */
#include "client/contests/RankingMenu.h"

#include "client/core/GlobalVariables.h"
#include "client/lobby/Box_OtherPlayerProfile.h"
#include "client/ui/Box_BusyIndicator.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/fillRows.h"

SCRIPT(RankingMenu, Menu, parentItems, btnRefresh, btnPreviousPage, btnNextPage, txtPageInfo, txtYourScore, onNextPage,
       onPreviousPage, onRefresh)

void RankingMenu::UpdatePageInfo() {
    txtPageInfo->Text(translated("Page {0}/{1}", {std::to_string(curPageIndex + 1), std::to_string(pages())}));
}

void RankingMenu::turnTo(int page) {
    curPageIndex = page;
    clear();  // they belong to the page before
    LoadPage();
    UpdatePageInfo();
}
// Wraps around: with 3 pages, index 2 is followed by 0, and 0 is preceded by 2.
void RankingMenu::onNextPage() { turnTo(curPageIndex + 1 < pages() ? curPageIndex + 1 : 0); }
void RankingMenu::onPreviousPage() { turnTo(curPageIndex > 0 ? curPageIndex - 1 : pages() - 1); }

void RankingMenu::onRefresh() { LoadPage(); }

void RankingMenu::onBack() {
    clear();
    the<MainMenuManager>().CreateMenu(MenuType::MainMenu);
}

void RankingMenu::clear() { giveBack(itemsList); }

void RankingMenu::callbackItems(const WebRequest& request) {
    auto& spawner = the<SpawnManager>();
    // A failed request leaves the rows shown so far.
    if (request.responseCode != 200) return;
    clear();
    // Page index 2 starts at 20, the 21st place.
    int rankIndex = curPageIndex * rowsOnPage;
    for (auto& record : OV_Resource::LoadJArray(request.text)) {
        auto* row = spawner.SpawnLeaderboardItem(*parentItems);
        if (!row) return;
        // The rank advances even for a refused record, so later rows keep their place.
        if (fill(*row, rankIndex++, record))
            itemsList.add(row);
        else
            row->DeSpawn();
    }
}
