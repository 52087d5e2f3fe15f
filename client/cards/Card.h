#pragma once
#include "client/cards/CardBrief.h"
#include "engine/engine.h"

// A card picture on the table: a slot of a card row or of the community cards. Its points are -1 while it is empty.
class Card : public Script, public CardBrief {
public:
    Card() { points = -1; }
    Card(CardType type, int points) : CardBrief(type, points) {}
    explicit Card(CardInfoType kind) : CardBrief(kind) {}

    void AssignCard(CardInfoType);
    void AssignCard(CardInfoType, CardPoints);
    bool present() const { return points != -1; }

    void ShowBlack();   // takes no part in the hand
    void ShowFolded();  // its hand is out of the round
    void HideBlack();
    void ShowPoints();  // face up
    void HidePoints();
    void Hide(bool bInstant);
    void HideNormal() { Hide(false); }
    void SetActiveCard();
    void SetUnactiveCard();
    Routine MakeCardActive(float delay);

    Ref<SceneObject> objBack;
    Ref<Picture> imgIcon;
    bool bShowing = false;
    bool bContainsInCalculation = false;

private:
    void TurnDown();
    void Light(Colour);
};

// Cards of equal points count as the same one.
struct CardValueComparer {
    bool operator()(const CardBrief& a, const CardBrief& b) const { return a.points == b.points; }
    std::size_t operator()(const CardBrief& c) const { return std::hash<std::int32_t>()(c.points); }
};
