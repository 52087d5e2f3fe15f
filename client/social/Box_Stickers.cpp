/*
 * Shows the player's sticker packs as pages of a scroll view. ShowPacks spawns a page for each
 * record, and onPageChanged fills a page only when the view turns to it. This relies on pages,
 * groups and the view's objects matching index for index.
 */
#include "client/social/Box_Stickers.h"

#include "client/core/GlobalVariables.h"
#include "client/social/StickerPage.h"
#include "client/ui/Box_BottomBar.h"
#include "client/ui/SpawnManager.h"

SCRIPT(Box_Stickers, HUDBox, parentPages, objNoStickers, txtTitle, btnBuy, scrollView, onBuy)

void Box_Stickers::Started() {
    // Has to be set before the first Rebuild, which reports the first page through it.
    scrollView->onPageChanged = [this](int index) { onPageChanged(index); };
}

void Box_Stickers::Show() {
    HUDBox::Show();
    objNoStickers->setActive(false);
    OV_StickerGroup::GetMyStickerGroups({"updated_at", "desc", 0, 18, "title,images"},
                                        answerTo(this, &Box_Stickers::callbackItems))
        .letGo();
}

void Box_Stickers::callbackItems(const WebRequest& request) {
    if (request.responseCode == 200) ShowPacks(OV_Resource::LoadJArray(request.text));
}

void Box_Stickers::ShowPacks(const Json& packs) {
    auto& pool = the<SpawnManager>();
    if (!parentPages || !scrollView) return;
    // The pages go back to the pool before the list is cleared, as the pointers to them are lost
    // after that.
    for (auto* page : pages) page->DeSpawn();
    pages.clear();
    groups.clear();
    scrollView->objects.clear();
    for (auto& record : packs) {
        auto* page = pool.SpawnStickerPage(*parentPages);
        // Skipped before anything is added, so the three lists stay equally long: five records
        // with one page not spawned leave four entries in each.
        if (!page) continue;
        groups.emplace_back(record);
        pages.add(page);
        scrollView->objects.add(&page->object());
    }
    objNoStickers->setActive(groups.empty());
    if (groups.empty()) txtTitle->SetText("ID_Stickers");
    scrollView->Rebuild();  // and shows the first
}

void Box_Stickers::onPageChanged(int index) {
    // A negative index becomes a huge number here, so one comparison turns away both ends: with
    // four groups, -1 as well as 4.
    const auto at = static_cast<std::size_t>(index);
    if (at >= groups.size() || !pages[at]) return;
    pages[at]->Initialise(groups[at]);
    txtTitle->Text(groups[at].localised_title);
}

void Box_Stickers::onBuy() {
    Hide();
    the<Box_BottomBar>().GoToStore(ShopItemType::Stickers);
}
