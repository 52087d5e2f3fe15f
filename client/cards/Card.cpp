#include "client/cards/Card.h"

SCRIPT(Card, Script, objBack, imgIcon)

// An emptied card may still be on its way out when the next one comes to its place.
void Card::TurnDown() {
    cancelCalls();
    bShowing = false;
    bContainsInCalculation = false;
    if (objBack) {
        objBack->cancelTweens();
        objBack->scale = {1, 1};
    }
    HideBlack();
}

void Card::AssignCard(CardInfoType kind) {
    CardPoints word;
    GetCardPoints(kind, word);
    AssignCard(kind, word);
}

void Card::AssignCard(CardInfoType kind, CardPoints newCardPoints) {
    if (!present()) TurnDown();
    CardBrief::AssignCard(kind, newCardPoints);
    if (imgIcon) imgIcon->sprite = cardName(cardType, cardPoints);
    HideBlack();
}

void Card::ShowBlack() {
    if (!imgIcon) return;
    imgIcon->object().cancelTweens();
    imgIcon->object().tweenValue(1, 0.25f, 0.5f, [this](float light) {
        if (imgIcon) imgIcon->colour = Colour::of(light, light, light);
    });
}

void Card::HideBlack() {
    if (!imgIcon) return;
    imgIcon->object().cancelTweens();
    imgIcon->colour = {};
}

void Card::ShowPoints() {
    if (objBack) objBack->tweenScale({0, 1}, 1).ease(Ease::outQuart);
    bShowing = true;
}

void Card::HidePoints() {
    if (objBack) objBack->tweenScale({1, 1}, 0.3f).ease(Ease::outQuart);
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
    points = -1;
    callLater(0.5, [this] { SetUnactiveCard(); });
}

void Card::SetActiveCard() {
    object().cancelTweens();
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
