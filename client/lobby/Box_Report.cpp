#include "client/lobby/Box_Report.h"

#include "client/core/OV_Profile.h"
#include "client/core/OV_Utility.h"
#include "client/ui/Notices.h"
#include "engine/storage/unicode.h"

SCRIPT(Box_Report, HUDBox, toggleCheat, toggleRude, toggleOthers, btnReport, inputMessage, onToggleCheat, onToggleRude,
       onToggleOthers, onReport)

void Box_Report::Started() {
    toggleCheat->ToggleOnOff(true);  // nobody listens yet
}

void Box_Report::Show(const OV_Player& reported) {
    Show();
    if (player.user_id != reported.user_id) {
        inputMessage->Text("");
        toggleCheat->ToggleOnOff(true);
    }
    player = reported;
    btnReport->SetInteractable(true);
    inputMessage->object().setActive(selectedIndex == Other);
}

// The staff gets Myanmar as people write it, not as labels draw it.
void Box_Report::Choose(Reason reason, const char* id) {
    selectedIndex = reason;
    inputMessage->object().setActive(reason == Other);
    const auto* texts = Localisation::instance();
    if (!texts) return;
    const bool bMyanmar = texts->Language() == ELanguage::Myanmar;
    messageToReport = texts->GetText(id, bMyanmar ? ELanguage::MyanmarOriginal : ELanguage::English);
}

void Box_Report::onReport() {
    if (selectedIndex == Other) {
        messageToReport = inputMessage->Text();
        if (utf16(messageToReport).size() < 10) return Notices::Toast("ID_WriteSomethingToReport");
    }
    btnReport->SetInteractable(false);
    // The message alone tells the reasons apart.
    OV_Player::ReportOtherPlayer(player.user_id, "rude", messageToReport,
                                 answerTo(this,
                                          [this, id = player.user_id](const WebRequest& reply) {
                                              if (id == player.user_id) callbackReport(reply);
                                          })
                                     .awaited())
        .letGo();
}

void Box_Report::callbackReport(const WebRequest& request) {
    btnReport->SetInteractable(true);
    if (request.responseCode != 200) return;
    player = {};  // another report of his begins anew
    Hide();
    OV_Profile::LastReportTime = OV_Utility::ConvertToISODate(client().utc());
    Notices::Toast("ID_ReportSuccessfulMessage");
}
