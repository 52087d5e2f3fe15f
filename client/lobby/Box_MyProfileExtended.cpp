/*
 * Fills the player's own profile and lets him change his status message, nickname and things on
 * show. InitialiseData writes the labels from GlobalVariables and then has the item slots emptied
 * and loaded again. Editing runs from onEditNote through LockInput to runStatusUpdate, with
 * strOriNote as the text that a change is measured against and that a cancel restores. Logout
 * first asks, and goes on in onMessageBoxOKClicked.
 */
#include "client/lobby/Box_MyProfileExtended.h"

#include <algorithm>

#include <fmt/format.h>

#include "client/account/OV_User.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Config.h"
#include "client/core/OV_Utility.h"
#include "client/lobby/Box_Nickname.h"
#include "client/lobby/LoginMenu.h"
#include "client/lobby/MySortableItem.h"
#include "client/platform/OV_NativeWrapper.h"
#include "client/platform/Orvanta.h"
#include "client/rewards/Box_MyThings.h"
#include "client/text/MMText.h"
#include "client/text/MyUtility.h"
#include "client/text/OV_CodeConverter.h"
#include "client/text/balanceText.h"
#include "client/ui/Notices.h"
#include "engine/interface/input.h"

SCRIPT(Box_MyProfileExtended, Box_MyProfile, inputEditNote, btnViewAllGifts, btnLogout, btnEditNote, btnCancelEdit,
       btnChangeNickname, sortableItems, txtVersion, txtBundleCode, txtDeviceID, txtBuildCode, txtLocation,
       txtReferralID, txtEmail, txtFBID, txtGiftPoints, txtVIP, txtPhNoOoredoo, txtPhNoTelenor, txtPhNoMPT,
       txtPhNoMyTel, objOoredoo, objTelenor, objMPT, objMyTel, objVerifiedOoredoo, objVerifiedTelenor, objVerifiedMPT,
       objVerifiedMyTel, OnSellableItemDeleted, onViewAllGifts, onEditNote, onCancelEdit, onChangeNickname, onLogout,
       onMessageBoxOKClicked)

static constexpr int nicknamePrice = 150;  // gems

void Box_MyProfileExtended::Started() {
    // The field has no button for saving: the end of editing itself leads to LockInput, which
    // decides whether anything is sent.
    inputEditNote->inputField->onEndEdit = [this](const std::string&) { LockInput(); };
}

void Box_MyProfileExtended::Show() {
    Box_MyProfile::Show();
    // Drops an editing that was still open when the box was last closed.
    ShowEditing(false);
    btnLogout->object().setActive(!GlobalVariables::bInGame);  // a table is left first
}

// ---- what is shown

static std::string withStake(std::int64_t amount, std::int64_t atStake) {
    const std::string text = balanceText(amount);
    // With 500 owned and 200 at stake both are shown, joined by a plus sign; with nothing at stake
    // the balance stands alone.
    return atStake > 0 ? text + "+" + balanceText(atStake) : text;
}

static std::string orDashes(const std::string& text) { return text.empty() ? "-----" : text; }

// A guest signs in with nothing but the device's id: enough of it is shown to name the device, not to use it.
static std::string shortened(const std::string& id) {
    constexpr std::size_t part = 4;
    // An id of 16 characters shows its first 4 and last 4. One of 12 or fewer shows only the first
    // 4, as both ends together would be most of it.
    return id.size() <= 3 * part ? id.substr(0, part) + "…" : id.substr(0, part) + "…" + id.substr(id.size() - part);
}

void Box_MyProfileExtended::InitialiseData() {
    Box_MyProfile::InitialiseData();
    const OV_Player& player = GlobalVariables::Player();
    const OV_User& user = GlobalVariables::User();
    // Without an id there is no player to show yet: the base class has set name, date and picture,
    // and no items are asked for.
    if (player.my_id.empty()) return;
    ShowPhoneNumbers();
    txtCoins->Text(withStake(player.credits, player.temporary_credits));
    txtGems->Text(withStake(player.gems, player.temporary_gems));
    txtMoneyPoints->Text(MyUtility::GetBankerCurrency(player.money_points));
    txtTickets->Text(MyUtility::GetBankerCurrency(player.tickets));
    const std::string& status = player.status_message;
    // Replaces the date that the base class wrote. The flag is true only for the placeholder,
    // which is a text id and not the player's own words.
    txtStatus->SetText(status.empty() ? "ID_WriteYourMessageHere" : status, status.empty());

    const auto& config = the<OV_Config>();
    const std::pair<FontSelector*, std::string> technical[] = {
        {txtVersion, "Version : " + OV_NativeWrapper::GetCurAppVersion()},
        {txtBundleCode, fmt::format("Bundle Code : {}", OV_NativeWrapper::GetCurAppBundleVersion())},
        {txtDeviceID, shortened(GlobalVariables::advertisingId)},
        {txtBuildCode, fmt::format("Build Code : {}", config.curBundleVersion)},
        {txtLocation, "Location : " + OV_NativeWrapper::NetworkCountryISO()},
    };
    for (auto& [label, text] : technical) label->SetText(ELanguage::English, text, false);

    // A negative number in the custom data is shown as 0.
    txtGiftPoints->Text(
        std::to_string(std::max(0, OV_Utility::ParseInt(player.custom_data, PlayerCustomData::GIFTPOINTS))));
    txtVIP->SetText(player.isVIP() ? "ID_Active" : "ID_Expired");
    if (txtReferralID) txtReferralID->Text(orDashes(player.referral_code));
    txtEmail->Text(orDashes(user.email));
    txtFBID->Text(orDashes(player.fb_id));
    // This sends a request, so each redraw for a known player costs one, also those that the
    // refresh events cause.
    OnSellableItemDeleted();
    CheckRankings(player);
    ClearStatistics();
    UpdateBadge(player.BadgeUrl());
}

void Box_MyProfileExtended::ShowPhoneNumbers() {
    const OV_User& user = GlobalVariables::User();
    // The rows refer to the user's strings without copying them, which is enough because the table
    // lives only during this call.
    const struct {
        SceneObject* row;
        SceneObject* mark;
        FontSelector* label;
        const std::string& number;
    } phones[] = {{objOoredoo, objVerifiedOoredoo, txtPhNoOoredoo, user.ph_ooredoo},
                  {objTelenor, objVerifiedTelenor, txtPhNoTelenor, user.ph_telenor},
                  {objMPT, objVerifiedMPT, txtPhNoMPT, user.ph_mpt},
                  {objMyTel, objVerifiedMyTel, txtPhNoMyTel, user.ph_mytel}};
    for (auto& [row, mark, label, number] : phones) {
        mark->setActive(false);  // no number is verified
        row->setActive(!number.empty());
        label->Text(number.empty() ? "----------------" : number);
    }
}

std::string Box_MyProfileExtended::GetRankText(const std::string& strRankType, int playerRankPoints) const {
    // Only the last digit counts, and a multiple of ten gives 9: 47 points become 07, and 40
    // points become 09.
    const int digit = playerRankPoints % 10 == 0 ? 9 : playerRankPoints % 10;
    const std::string number = "0" + std::to_string(digit);
    // The order matters, since the search accepts a word anywhere in the type: TamrelMaster
    // contains Master and has to be tried first. If no word fits, the number is returned alone.
    for (auto* word : {"Beginner", "Intermediate", "TamrelMaster", "Master", "Professional", "TamrelKing"})
        if (strRankType.find(word) != strRankType.npos) return translated(std::string("ID_") + word) + number;
    return number;
}

// ---- the six things on show

void Box_MyProfileExtended::OnSellableItemDeleted() {
    int index = 0;
    // The slots are emptied before the request, so a deleted thing is gone at once and does not
    // wait for the answer.
    for (auto* slot : sortableItems) slot->ResetItem(index++);
    runGetItems().letGo();
}

Task<> Box_MyProfileExtended::runGetItems() {
    auto asked = OV_MySellableItem::GetItems({"index", "asc", 0, 6, "index, sellable_item_id, sellable_item"},
                                             Reply().awaited());
    const WebRequest reply = co_await std::move(asked);
    if (reply.responseCode != 200) co_return;
    auto parsing = OV_Resource::LoadJArrayAsync(reply.text);
    const Json records = co_await std::move(parsing);
    // Cleared only after a good answer, so a failure keeps the former ids. No co_await lies
    // between here and the end of the loop, so other code on this thread does not meet a
    // half-filled list.
    GlobalVariables::mySellableItemIDs.clear();
    for (auto& record : records) {
        const OV_MySellableItem item(record);
        // A negative index belongs to no slot. Such an item is not drawn, but its id is still kept
        // below.
        auto* slot = item.index < 0 ? nullptr : sortableItems[item.index];
        if (slot) slot->Initialise(item.index, object(), item);
        GlobalVariables::mySellableItemIDs.push_back(item.sellable_item_id);
    }
}

// For the first free place.
void Box_MyProfileExtended::onViewAllGifts() {
    int place = 0;
    for (auto* slot : sortableItems) {
        // Stops at the first gap: with slots 0, 1 and 3 taken, the place is 2. If there is no gap,
        // the count equals the number of slots and the player is told so.
        if (!slot->sellableItem) break;
        ++place;
    }
    if (place == static_cast<int>(sortableItems.size())) return Notices::Toast("ID_NoFreePlace");
    // The place, the choosing flag and the way back are passed through globals, so they are set
    // before the box is shown.
    GlobalVariables::mySellableItemIndex = place;
    Hide();
    GlobalVariables::bChoosingBadges = true;
    GlobalVariables::lastMenu = MenuType::MyProfileMenu;
    the<Box_MyThings>().Show();
}

// ---- the status message: stored in Zawgyi, edited in Unicode

void Box_MyProfileExtended::ShowEditing(bool val) {
    // The edit button and the label give way to the cancel button and the field, or the other way
    // round.
    btnEditNote->object().setActive(!val);
    txtStatus->object().setActive(!val);
    btnCancelEdit->object().setActive(val);
    inputEditNote->object().setActive(val);
}

void Box_MyProfileExtended::onEditNote() {
    strOriNote = GlobalVariables::Player().status_message;
    // strOriNote has to be in the same encoding as the field. Otherwise LockInput would take an
    // untouched text for a changed one and send it.
    if (OV_CodeConverter::DetectEncoding(strOriNote) == OV_CodeConverter::MyanmarFontType::Zawgyi)
        strOriNote = OV_CodeConverter::ConvertZawgyiToUnicode(strOriNote);
    inputEditNote->Text(strOriNote);
    ShowEditing(true);
    // Comes after ShowEditing, which has just made the field active.
    client().input->focusOn(inputEditNote->inputField);
}

void Box_MyProfileExtended::onCancelEdit() {
    // With the old text back in the field, a later end of editing finds no difference and sends
    // nothing.
    inputEditNote->Text(strOriNote);
    ShowEditing(false);
}

static bool isBeingPressed(const UI_Button& button) {
    // Only a touch that has just begun counts, not a finger that was resting there before, and the
    // object found under it must be the button's own.
    for (auto& touch : client().input->touches())
        if (touch.phase == Touch::Began && touchedAt(client().root, touch.position) == &button.object()) return true;
    return false;
}

// The finger on the cancel button ends the editing, too.
void Box_MyProfileExtended::LockInput() {
    const std::string text = inputEditNote->Text();
    // Without the test for the button, a cancelled text would be sent before onCancelEdit could
    // restore the old one.
    if (text != strOriNote && !isBeingPressed(*btnCancelEdit)) runStatusUpdate(text).letGo();
}

// The text is taken by value, since LockInput's local string is gone by the time the answer comes.
Task<> Box_MyProfileExtended::runStatusUpdate(std::string strText) {
    const std::string stored = MMText::storedText(strText);
    auto asked = OV_Player::UpdateStatusMessage(stored, Reply().awaited());
    const WebRequest reply = co_await std::move(asked);
    if (reply.responseCode == 200) {
        // The label gets the text as typed, while the player's record gets the stored form, which
        // onEditNote converts back when needed. After a failure neither changes, and the field
        // stays open with the text.
        txtStatus->Text(strText);
        Notices::Toast("ID_Success");
        GlobalVariables::Player().status_message = stored;
        // Emptied first, so that onCancelEdit only closes the editing and does not put the old
        // message back into the field.
        strOriNote.clear();
        onCancelEdit();
    }
}

// ---- name and logout

void Box_MyProfileExtended::onChangeNickname() {
    const OV_Player& player = GlobalVariables::Player();
    // The first nickname is free, so even a player with 0 gems gets past the check. A later one
    // needs 150, and 149 are refused.
    const int price = player.nickname.empty() ? 0 : nicknamePrice;
    if (player.gems < price) return Notices::Warn("ID_NotEnoughGemsForNickname");
    the<Box_Nickname>().Show(price);
}

// Notices::Ask is given this code, and onMessageBoxOKClicked compares it to know which question
// was confirmed.
enum { Logout = 2 };

void Box_MyProfileExtended::onLogout() { Notices::Ask(object(), "ID_LogoutMessage", Logout); }

void Box_MyProfileExtended::onMessageBoxOKClicked(int returnedCode) {
    if (returnedCode == Logout) runLogout().letGo();
}

Task<> Box_MyProfileExtended::runLogout() {
    auto asked = OV_Auth::Logout(Reply().veiled());
    // The reply is waited for but not looked at, so the steps below end the session on the device
    // whatever code the server answers with.
    co_await std::move(asked);
    Orvanta::LogoutFromFacebook();
    the<LoginMenu>().onSessionEnded(false);
    GlobalVariables::bUpdatedChecked = false;
}
