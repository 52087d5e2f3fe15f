#include "client/table/Box_RouletteResult.h"

#include "client/text/FontSelector.h"
#include "client/text/MyUtility.h"
#include "client/ui/SoundManager.h"

SCRIPT(Box_RouletteWinner, HUDBox, txtWinAmount)
SCRIPT(Box_RouletteLoser, HUDBox)

static void play(SFXType clip) { the<SoundManager>().PlaySFX(clip); }

void Box_RouletteWinner::Show(std::int64_t winningAmount) {
    Show();
    play(SFXType::SFX_Won);
    txtWinAmount->Text(MyUtility::GetBankerCurrency(winningAmount));
    callLater(3, [this] { Hide(); });
}

void Box_RouletteLoser::Show() {
    HUDBox::Show();
    play(SFXType::SFX_Lost);
    callLater(2.5, [this] { Hide(); });
}
