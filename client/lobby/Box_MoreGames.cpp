/*
 * Lists advertised games that are not yet installed. Show sends the request,
 * callbackAdvertisements replaces the rows with pooled ones, and a row opens its game's download
 * link.
 */
#include "client/lobby/Box_MoreGames.h"

#include "client/core/OV_Utility.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/UI_Image.h"
#include "client/ui/fillRows.h"
#include "engine/device/device.h"

SCRIPT(Box_MoreGames, HUDBox, parentItem, objEmpty)
SCRIPT(MoreGameItem, PoolObject, txtTitle, txtDescription, imgIcon, defaultSprite, btnDownload, onDownload)

void Box_MoreGames::Show() {
    HUDBox::Show();
    OV_Advertisement::LoadAdvertisements(
        {"updated_at", "desc", 0, 20, "title, desc_short, store_links, images.icon_url_100"},
        newest(this, &Box_MoreGames::callbackAdvertisements).veiled())
        .letGo();
}

void Box_MoreGames::callbackAdvertisements(const WebRequest& request) {
    if (request.responseCode != 200) return;
    // The old rows go back only after a good answer, so a failed request leaves them on screen.
    giveBack(itemsList);
    auto& spawner = the<SpawnManager>();
    for (auto& record : OV_Resource::LoadJArray(request.text)) {
        const OV_Advertisement advertisement(record);
        auto* row = advertisement.IsInstalled() ? nullptr : spawner.SpawnMoreGameItem(*parentItem);
        if (!row) continue;
        row->Initialise(advertisement);
        itemsList.add(row);
    }
    // Rows are counted here, not records: if 3 games come and all 3 are installed, the sign is
    // shown.
    objEmpty->setActive(itemsList.empty());
}

void Box_MoreGames::onBack() {
    HUDBox::onBack();
    the<MainMenuManager>().CreateMenu(MenuType::MainMenu);
}

void MoreGameItem::Initialise(const OV_Advertisement& record) {
    // The row keeps its own copy, because the callback's record ends with its turn of the loop and
    // onDownload needs the link later.
    advertisement = record;
    txtTitle->Text(record.localised_title);
    txtDescription->Text(record.localised_description_short);
    imgIcon->Show(OV_Utility::ParseString(record.images, "icon_url_100"), defaultSprite);
}

void MoreGameItem::onDownload() { client().device->open(advertisement.GetDownloadLink()); }
