#pragma once
#include "engine/scene/describe.h"

// The numbers and names travel in rooms, records and the server configuration.
enum class GameType {
    DiceTraditional,
    DiceInternational,
    BuuGyi,
    KoeMee,
    Tamrel,
    Tamrel_AllIns,
    ShanKoeMee,
    Enzar,
    Roulette,
    Slot,
    Blackjack,
    TexasPoker,
    OneTimeTournament,
    OneTimeClanWar,
};
NAMES(GameType, DiceTraditional, DiceInternational, BuuGyi, KoeMee, Tamrel, Tamrel_AllIns, ShanKoeMee, Enzar, Roulette,
      Slot, Blackjack, TexasPoker, OneTimeTournament, OneTimeClanWar)

enum class EnvironmentType { None, Private, ClanWar, Tournament, Yangon, NayPyiTaw, Mandalay, Pegu, Taunggyi, InnLay };
NAMES(EnvironmentType, None, Private, ClanWar, Tournament, Yangon, NayPyiTaw, Mandalay, Pegu, Taunggyi, InnLay)
