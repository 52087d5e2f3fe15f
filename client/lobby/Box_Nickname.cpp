/*
 * Takes a nickname from the player, checks its length and sends it with its price in gems.
 * Show(amount) stores that price, which onSubmit later charges and onPlayerRefresh reads to tell a
 * free choice from a paid one.
 */
#include "client/lobby/Box_Nickname.h"

#include "client/account/OV_Player.h"
#include "client/core/GlobalVariables.h"
#include "client/core/OV_Events.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"

SCRIPT(Box_Nickname, HUDBox, inputFieldNickname, btnSubmit, txtPrice, onSubmit)

void Box_Nickname::Show(int amount) {
    Show();
    requiredAmount = amount;
    inputFieldNickname->bPays = amount > 0;
    txtPrice->SetText(amount ? translated("ID_NicknamePrice", {std::to_string(amount)}) : "ID_NicknameFree");
}

void Box_Nickname::OnScriptEnable() {
    HUDBox::OnScriptEnable();
    OV_Events::onPlayerRefresh += {this, &Box_Nickname::onPlayerRefresh};
}

// He has chosen his first one on another phone.
void Box_Nickname::onPlayerRefresh(bool) {
    if (IsOpen() && requiredAmount == 0 && !GlobalVariables::Player().nickname.empty()) Hide();
}

void Box_Nickname::onSubmit() {
    const std::string nickname = inputFieldNickname->Text();
    const auto length = utf16(nickname).size();
    // The length is counted in UTF-16 units, so an emoji outside the basic plane counts as two: a
    // pair of them makes 4 and passes.
    if (length < 3 || length > 15) return Notices::Toast("ID_InvalidNickname");
    // Stays off until the answer, so that a second tap can't pay twice; the callback frees it
    // before it looks at the response code, and a failed try can be repeated.
    btnSubmit->SetInteractable(false);
    // The price is passed negated: 150 gems go as -150, a free name as 0.
    OV_Player::UpdateNickname(nickname, {"update", "nickname", ""}, "gems", -requiredAmount,
                              answerTo(this, &Box_Nickname::callbackNickname).awaited())
        .letGo();
}

void Box_Nickname::callbackNickname(const WebRequest& request) {
    btnSubmit->SetInteractable(true);
    if (request.responseCode != 200) return;
    rooms().me()->nickName = GlobalVariables::Player().Name();  // what others see at the tables
    Notices::Toast("ID_Success");
    inputFieldNickname->Text("");
    Hide();
}
