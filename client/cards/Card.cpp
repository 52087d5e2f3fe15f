/*
 * Takes one card picture through its life at the table: it is given a face, turned up, dimmed and
 * cleared away. Turning works by squeezing the back to zero width. Clearing is a chain of delayed
 * calls, in which HidePoints leads to Hide and Hide to SetUnactiveCard, and a new card may arrive
 * while that chain still runs.
 */
#include "client/cards/Card.h"

#include "client/cards/CardSelector.h"
#include "client/core/GlobalVariables.h"

SCRIPT(Card, Script, objBack, imgIcon)

// An emptied card may still be on its way out when the next one comes to its place.
void Card::TurnDown() {
    // A pending SetUnactiveCard from Hide would otherwise switch off the card that has just taken
    // this place.
    cancelCalls();
    bShowing = false;
    bContainsInCalculation = false;
    objBack->cancelTweens();
    objBack->scale = {1, 1};
    const auto* deck = sceneSingleton<CardSelector>("");
    // Who sits down in the middle of a round sees cards before the deck.
    if (auto* back = objBack->get<Picture>(); back && deck && !deck->cards.empty())
        back->sprite = deck->Back(GlobalVariables::environment);
    HideBlack();
}

void Card::AssignCard(CardInfoType kind) {
    CardPoints word;
    GetCardPoints(kind, word);
    AssignCard(kind, word);
}

void Card::AssignCard(CardInfoType kind, CardPoints newCardPoints) {
    // This must come before the new values: Hide left -1 in points, and once they are overwritten
    // the slot no longer looks empty.
    if (!present()) TurnDown();
    CardBrief::AssignCard(kind, newCardPoints);
    imgIcon->sprite = cardName(cardType, cardPoints);
    HideBlack();
}

void Card::ShowBlack() {
    imgIcon->object().cancelTweens();
    imgIcon->object().tweenValue(1, 0.25f, 0.5f,
                                 [this](float light) { imgIcon->colour = Colour::of(light, light, light); });
}

// Both sides, and still readable.
void Card::ShowFolded() {
    if (!imgIcon) return;
    imgIcon->object().cancelTweens();
    imgIcon->object().tweenValue(1, 0.45f, 0.5f, [this](float light) { Light(Colour::of(light, light, light)); });
}

void Card::HideBlack() {
    // A dimming tween that kept running would darken the picture again after the reset.
    imgIcon->object().cancelTweens();
    Light({});
}

void Card::Light(Colour colour) {
    if (imgIcon) imgIcon->colour = colour;
    if (auto* back = objBack ? objBack->get<Picture>() : nullptr) back->colour = colour;
}

void Card::ShowPoints() {
    objBack->tweenScale({0, 1}, 1).ease(Ease::outQuart);
    bShowing = true;
}

void Card::HidePoints() {
    objBack->tweenScale({1, 1}, 0.3f).ease(Ease::outQuart);
    // The back needs 0.3 seconds to unfold, so it is fully visible before the card shrinks.
    callLater(0.5, [this] { HideNormal(); });
    bShowing = false;
}

void Card::Hide(bool bInstant) {
    if (bInstant) {
        object().cancelTweens();
        object().scale = {0, 0};
    } else {
        object().tweenScale(0, 0.3f).ease(Ease::outQuart);
    }
    bShowing = false;
    // The slot counts as empty at once, although the object stays active for another half second
    // so that the shrinking can be seen.
    points = -1;
    callLater(0.5, [this] { SetUnactiveCard(); });
}

void Card::SetActiveCard() {
    object().cancelTweens();
    // Hide leaves the scale at zero, so activating alone would show nothing.
    object().scale = {1, 1};
    object().setActive(true);
}

void Card::SetUnactiveCard() {
    TurnDown();
    object().setActive(false);
}

Routine Card::MakeCardActive(float delay) {
    co_await seconds(delay);
    SetActiveCard();
}
