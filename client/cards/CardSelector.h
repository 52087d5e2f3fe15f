#pragma once
#include "engine/engine.h"

enum class EnvironmentType : int;

// The card stack, in the look of the table's venue.
class CardSelector : public Script {
public:
    static CardSelector* instance() { return sceneSingleton<CardSelector>(); }
    void started() override;
    void Initialise(EnvironmentType);
    std::string Back(EnvironmentType) const;

    Ref<Picture> imgIcon;
    std::vector<std::string> cards;  // pictures by venue
};
