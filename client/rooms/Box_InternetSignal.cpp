/*
 * Measures the round trip to the room service, shows it and passes it on as "SignalChanged".
 * lowConnectionCount links the looks: a bad one raises it, a good one sets it back, and when it
 * passes five at a table, leaveTable gives up the seat. In poker the stake is first taken back
 * from the pot.
 */
#include "client/rooms/Box_InternetSignal.h"

#include "client/account/PlayerUtility.h"
#include "client/core/Game.h"
#include "client/core/GlobalVariables.h"
#include "client/rooms/PhotonEnums.h"
#include "client/rooms/PhotonNetworkManager.h"
#include "client/rooms/Stake.h"
#include "client/text/Localisation.h"
#include "client/text/MyUtility.h"
#include "client/ui/Messenger.h"
#include "client/ui/Notices.h"

SCRIPT(Box_InternetSignal, HUDBox, imgConnection, connGood, connNormal, connLow, connVeryLow, objMasterClient, txtSpeed,
       onMessageBoxOKClicked)

void Box_InternetSignal::Started() {
    callEvery(0, 3, [this] { CheckConnection(); });
}

void Box_InternetSignal::eachFrame() {
    if (IsOpen() && !rooms().inRoom()) Hide();  // it belongs to the table
    // The mark of the master client is renewed once a second, not with each frame.
    elapsedTime += client().delta();
    if (elapsedTime < 1) return;
    elapsedTime = 0;
    objMasterClient->setActive(GlobalVariables::bInGame && rooms().isMaster());
}

void Box_InternetSignal::show(const std::string& picture) { imgConnection->sprite = picture; }

void Box_InternetSignal::CheckConnection() {
    if (!rooms().connected()) {
        show(connVeryLow);
        // A lost connection counts as a bad look, but the table is left only at a look that finds
        // the service connected again.
        ++lowConnectionCount;
        return;
    }
    const int milliseconds = rooms().roundTrip();
    txtSpeed->Text(std::to_string(milliseconds) + " ms");

    // A limit belongs to the better grade: 100 ms is Excellent, 101 Good, 700 Low, 701 VeryLow and
    // 1001 NotPlayable. The order must match that of ConnectionStrength, as the index is cast to
    // it.
    static constexpr int upTo[] = {100, 250, 450, 700, 1000};
    int strength = 0;
    while (strength < 5 && milliseconds > upTo[strength]) ++strength;
    connectionStrength = ConnectionStrength(strength);
    show(connectionStrength <= ConnectionStrength::Good      ? connGood
         : connectionStrength <= ConnectionStrength::Low     ? connNormal
         : connectionStrength == ConnectionStrength::VeryLow ? connLow
                                                             : connVeryLow);

    if (connectionStrength <= ConnectionStrength::Low)
        lowConnectionCount = 0;
    else if (++lowConnectionCount > 5 && rooms().inRoom())  // the roulette does without this line
        leaveTable();
    Messenger<int>::Invoke("SignalChanged", milliseconds);
}

void Box_InternetSignal::leaveTable() {
    // Starts the count anew, so that the next look does not leave a second time.
    lowConnectionCount = 0;
    // This comes before leaving because RefundLowConnection takes the stake through the table's
    // PhotonNetworkManager.
    if (game().bPoker)
        RefundLowConnection();
    else if (const auto bank = Stake::bank(); bank > 0)
        Notices::Warn(translated("ID_LowConnectionDealer", {MyUtility::GetBankerCurrency(bank)}));
    else
        Notices::Warn(translated("ID_LowConnection"));
    if (auto* table = PhotonNetworkManager::instance())
        table->ClearPlayerProperties(rooms().me(), PlayerKey::SlotIndex);
    PhotonNetworkManager::LeaveTable();
}

void Box_InternetSignal::RefundLowConnection() {
    auto* table = PhotonNetworkManager::instance();
    const auto amount = table ? table->TakeStakeFromPot() : 0;
    // Without a table or a stake in the pot there is nothing to pay back, and the plain warning is
    // enough.
    if (amount == 0) return Notices::Warn(translated("ID_LowConnection"));
    const auto refunded = [this, amount](const WebRequest& reply) {
        // The refund is announced only when the answer confirms it.
        if (reply.responseCode == 200) Notices::Warn(translated("ID_LowConnectionRefund", {std::to_string(amount)}));
    };
    PlayerUtility::AddCredits(amount, {"bad_connection", "refund"}, answerTo(this, refunded));
}
