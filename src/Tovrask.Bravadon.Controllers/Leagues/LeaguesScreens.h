#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Config
{
struct LeagueCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{

struct LeaguesMapStateArgs
{
    int ProgressionAmountObtained = 0; // Prestige points that the player has just got: the hero walks them.
    bool SendUserState = false;
    std::string LeagueId = {}; // the one to look at; empty: the player's
};

struct LeagueCollectionStateArgs
{
    const Config::LeagueCatalogEntry* League = nullptr;
    bool OpenedAsLeagueUnlocked = false;
};

State NewLeaguesMapState(Context& context, LeaguesMapStateArgs args = {}); // Present it.
State NewLeagueCollectionState(Context& context, LeagueCollectionStateArgs args);

}
