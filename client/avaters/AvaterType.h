/*
 * Numbers the built-in avatars from 0, one less than the number in each name: Avater_001_Belu is 0
 * and Avater_030_King is 29. An entry put in between shifts the values after it.
 */
#pragma once
#include "engine/engine.h"

// The built-in avatars, in the order of their pictures.
// clang-format off
enum class AvaterType {
    Avater_001_Belu, Avater_002_MinThu, Avater_003_Thiri, Avater_004_Zeya, Avater_005_Nilar, Avater_006_Gatone,
    Avater_007_Bilu, Avater_008_Nat, Avater_009_Zawgyi, Avater_010_Mintha, Avater_011_Minthamee, Avater_012_HninSi,
    Avater_013_Sayadaw, Avater_014_Bogyoke, Avater_015_Kinnari, Avater_016_Kinnara, Avater_017_Garuda, Avater_018_Naga,
    Avater_019_Chinthe, Avater_020_Galon, Avater_021_Farmer, Avater_022_Fisher, Avater_023_Weaver, Avater_024_Potter,
    Avater_025_Teacher, Avater_026_Sailor, Avater_027_Driver, Avater_028_Singer, Avater_029_Dancer, Avater_030_King,
    // Not an avatar but their count, 30, as long as it stays last.
    Max,
};
// clang-format on
