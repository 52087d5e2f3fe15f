#include "client/core/GlobalVariables.h"

float GlobalVariables::Commision() { return bIsCoins ? commision : commision * 0.8f; }
