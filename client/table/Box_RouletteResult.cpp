/*
 * Each result box opens, plays its sound once and schedules its own hiding, so the caller has
 * nothing to close.
 */
#include "client/table/Box_RouletteResult.h"

#include "client/text/FontSelector.h"
#include "client/text/MyUtility.h"
#include "client/ui/SoundManager.h"

SCRIPT(Box_RouletteWinner, HUDBox, txtWinAmount)
SCRIPT(Box_RouletteLoser, HUDBox)

static void playOnce(SFXType clip) { the<SoundManager>().PlaySFX(clip); }

void Box_RouletteWinner::Show(std::int64_t winningAmount) {
    // Without an argument this is the inherited Show, kept visible by the using declaration.
    Show();
    playOnce(SFXType::SFX_Won);
    txtWinAmount->Text(MyUtility::GetBankerCurrency(winningAmount));
    callLater(3, [this] { Hide(); });
}

void Box_RouletteLoser::Show() {
    HUDBox::Show();
    playOnce(SFXType::SFX_Lost);
    callLater(2.5, [this] { Hide(); });
}
