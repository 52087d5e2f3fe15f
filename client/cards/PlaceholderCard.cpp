/*
 * Flies one reusable card to a seat or to the community row and, once it has landed, asks a card
 * manager to show the real card. Both MoveTo forms work out position, rotation and size and leave
 * the rest to FlyTo, whose position tween ends in Arrived. Each new flight first cancels pending
 * calls and tweens, so the card can be dealt again before its last flight is over.
 */
#include "client/cards/PlaceholderCard.h"

#include <cmath>

#include "client/cards/AvaterCardManager.h"
#include "client/cards/CardsTexasManager.h"
#include "client/ui/SoundManager.h"
#include "engine/interface/placement.h"

SCRIPT(PlaceholderCard, Script)

void PlaceholderCard::created() { origPos = object().rect.position; }

// How much larger a dealt card is than one on the deck. A place may have a scale of its own.
static float dealtSize(const Player& player) { return player && player == rooms().me() ? 2.18f : 1.9f; }

void PlaceholderCard::MoveTo(SceneObject& anchor, const Player& to, const std::string& cardInfo, bool remote) {
    const auto target = positionOver(object(), anchor);
    // The card starts at rotation 0, so the added 360 gives one full turn: an anchor at 15 ends at
    // 375, which looks like 15.
    FlyTo({std::round(target.x), std::round(target.y)}, anchor.rotation + 360, dealtSize(to) * anchor.scale.x, to,
          cardInfo, remote);
}

void PlaceholderCard::MoveTo(Vec3 tarPos, Vec3 targetRot, const Player& to, const std::string& cardInfo, bool remote) {
    client().log("Moving to : " + std::to_string(tarPos.x) + ", " + std::to_string(tarPos.y));
    FlyTo(tarPos.xy(), targetRot.z, dealtSize(to), to, cardInfo, remote);
}

void PlaceholderCard::FlyTo(Vec2 position, float rotation, float size, const Player& to, const std::string& cardInfo,
                            bool remote) {
    // An earlier landing may have a Hide waiting; left alone, it would blank the card in
    // mid-flight.
    cancelCalls();
    object().cancelTweens();
    object().scale = {1, 1};
    object().rotation = 0;
    player = to;
    strCardInfo = cardInfo;
    bRemote = remote;
    // Counted at take-off, so a card dealt during this flight already finds the index raised.
    if (!remote) ++the<AvaterCardManager>().curPlayerCardIndex;
    the<SoundManager>().PlaySFX(SFXType::SFX_CardDistribute);

    // Position and scale are both done after 0.3 seconds, while the rotation still runs when
    // Arrived is called.
    object().tweenPosition(position, 0.3f).ease(Ease::outQuart).then([this] { Arrived(); });
    object().tweenRotation(rotation, 0.5f).ease(Ease::outQuart);
    object().tweenScale(size, 0.2f).after(0.1).ease(Ease::outQuart);
}

void PlaceholderCard::Arrived() {
    if (auto& rows = the<AvaterCardManager>(); !bRemote) {
        rows.ShowCard(this, strCardInfo, bRemote);
        rows.ShowCardPoints(1, bRemote);
    }
    callLater(1, [this] { Hide(); });
}

void PlaceholderCard::MoveBankerCardTo(Vec3 tarPos, const std::string& cardInfo) {
    cancelCalls();
    object().cancelTweens();
    object().scale = {1, 1};
    strCardInfo = cardInfo;
    object().tweenPosition(tarPos.xy(), 0.3f).ease(Ease::inOutQuart).then([this] {
        client().log("onBankerCardReceived : " + strCardInfo);
        if (auto* community = CardsTexasManager::instance()) community->CreateBankerCard(strCardInfo);
        callLater(1, [this] { Hide(); });
    });
}

// Shrinks the card to nothing but leaves it where it landed, so MoveToOriginalPosition slides it
// back from there.
void PlaceholderCard::Hide() {
    strCardInfo.clear();
    object().cancelTweens();
    object().scale = {0, 0};
}

void PlaceholderCard::MoveToOriginalPosition() {
    cancelCalls();
    strCardInfo.clear();
    object().cancelTweens();
    object().scale = {1, 1};
    object().tweenPosition(origPos, 1).ease(Ease::outQuart);
    object().tweenRotation(0, 0.5f).after(1).ease(Ease::outQuart);
}
