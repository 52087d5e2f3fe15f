/*
 * Shows the cost of a table, and rows that link to other games. The box passes paging on to its
 * listener and, on play, writes the choice of game into the global variables; it joins no room
 * itself. The rows keep their own copy of a game, from which a later tap takes the download link.
 */
#include "client/leftovers/Box_GameInfo.h"

#include "client/core/GlobalVariables.h"
#include "client/core/OV_Utility.h"
#include "client/ui/MainMenuManager.h"
#include "client/ui/Notices.h"
#include "client/ui/UI_Image.h"
#include "engine/device/device.h"

SCRIPT(Box_GameInfo, HUDBox, listener, txtRequiredAmount, txtTickets, txtTicketStatus, btnPlay, btnPlayWithTicket,
       btnNext, btnPrevious, onPlay, onPlayWithTicket, onNext, onPrevious)
SCRIPT(GameItem, PoolObject, imgIcon, txtTitle, txtDescription, txtStatus, btnMore, onMore)
SCRIPT(AllGameItem, PoolObject, btnDownload, onDownload)

void Box_GameInfo::onNext() {
    // The listener is called by method name, so renaming its method means changing this text too.
    if (listener) listener->call("onNextPlace");
}
void Box_GameInfo::onPrevious() {
    if (listener) listener->call("onPreviousPlace");
}

void Box_GameInfo::Show() {
    HUDBox::Show();
    txtRequiredAmount->Text("1000");
    txtTickets->Text("1");
    txtTicketStatus->Text("You have 0 tickets");
}

void Box_GameInfo::onPlay() {
    Notices::Veil();
    GlobalVariables::gameType = GameType::ShanKoeMee;
    GlobalVariables::environment = EnvironmentType::Yangon;
    // The same amount that Show writes as the required one; change both together.
    GlobalVariables::MinBetAmount = 1000;
}

void Box_GameInfo::onBack() {
    Hide();
    the<MainMenuManager>().CreateBox(MenuType::MoreRoomsMenu);
}

void GameItem::FillData(const OV_Game& record) {
    game = record;
    txtTitle->Text(game.Title());
    // A game without this icon gives an empty text here, not an error.
    imgIcon->LoadImage(OV_Utility::ParseString(game.images, "icon_url_300"));
}
void GameItem::onMore() { client().device->open(game.GetDownloadLink()); }

void AllGameItem::onDownload() { client().device->open(game.GetDownloadLink()); }
