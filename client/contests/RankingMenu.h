#pragma once
#include "client/contests/LeaderboardItem.h"
#include "client/core/Newest.h"
#include "client/ui/Menu.h"

// A screen that ranks players or clans, ten a page.
class RankingMenu : public Menu {
public:
    void onBack() override;
    void onNextPage();  // from the last page to the first
    void onPreviousPage();
    void onRefresh();
    void UpdatePageInfo();
    void callbackItems(const WebRequest&);

    Ref<SceneObject> parentItems;
    Ref<UI_Button> btnRefresh, btnPreviousPage, btnNextPage;
    Ref<FontSelector> txtPageInfo, txtYourScore;
    Refs<LeaderboardItem> itemsList;
    int curPageIndex = 0;  // counts from 0, as the back-end does

protected:
    static constexpr int rowsOnPage = 10;
    virtual void LoadPage() = 0;
    virtual int pages() const = 0;
    // Shows a record of the reply; false for one of an unknown kind.
    virtual bool fill(LeaderboardItem& row, int rankIndex, const Json& record) = 0;

    Reply rows() { return newest(this, &RankingMenu::callbackItems).veiled(); }
    void clear();

private:
    void turnTo(int page);
    Newest newest;
};
