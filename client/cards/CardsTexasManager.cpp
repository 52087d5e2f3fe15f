/*
 * Lays out the community cards and turns them up. CreateBankerCard fills the next slot, and a
 * second later ShowCardPoints turns the next one in line. Each has its own counter, so both must
 * be set back together.
 */
#include "client/cards/CardsTexasManager.h"

#include "client/cards/AvaterCardManager.h"
#include "client/core/GlobalVariables.h"
#include "client/ui/SoundManager.h"

SCRIPT(CardsTexasManager, Script, cards)

void CardsTexasManager::CreateBankerCard(const std::string& strCardInfo) {
    auto* card = cards[curCardIndex];
    CardInfoType kind;
    if (!card || !parseAnyCase(strCardInfo, kind)) return;
    // The test for presence matters: a cleared slot keeps its old cardInfoType, and the same card
    // may come again in a later round.
    for (auto* other : cards)
        if (other->present() && other->cardInfoType == kind) return;  // told twice
    the<SoundManager>().PlaySFX(SFXType::SFX_CardDistribute);
    card->AssignCard(kind);
    // The card appears face down after half a second, in time for its turn at one second.
    run(card->MakeCardActive(0.5f));
    ++curCardIndex;
    callLater(1, [this] { ShowCardPoints(); });
    // The showdown reads what everybody has published for the cards that are out.
    the<AvaterCardManager>().GetCurrentScores(GameType::TexasPoker, true);
}

void CardsTexasManager::ShowCardPoints() {
    auto* card = cards[curShowCardIndex];
    curShowCardIndex = curShowCardIndex < 4 ? curShowCardIndex + 1 : 0;
    if (!card) return;
    card->object().setActive(true);
    card->ShowPoints();
}

void CardsTexasManager::HideCardPoints() { run(HideOneByOne()); }

Routine CardsTexasManager::HideOneByOne() {
    // Reset before the first wait, so that a card arriving during the hiding starts at the first
    // slot.
    curCardIndex = 0;
    curShowCardIndex = 0;
    for (std::size_t i = 0; i < cards.size(); ++i) {
        auto* card = cards[i];
        if (!card || !card->object().active()) continue;
        card->HidePoints();
        co_await seconds(0.2);
    }
    co_await seconds(0.5);
    Hide(true);
}

void CardsTexasManager::Clear() {
    // A ShowCardPoints still pending would move curShowCardIndex on after the reset, and the next
    // round would turn the wrong slot.
    cancelCalls();
    stopRoutines();
    curCardIndex = curShowCardIndex = 0;
    Hide(true);
}

void CardsTexasManager::Hide(bool bInstant) {
    for (auto* card : cards) card->Hide(bInstant);
}
