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
    int ProgressionAmountObtained = 0; // new prestige points; an animation moves the hero on the map by this amount
    bool SendUserState = false;
    std::string LeagueId = {}; // the league to show; if empty, the player's league
};

struct LeagueCollectionStateArgs
{
    const Config::LeagueCatalogEntry* League = nullptr;
    bool OpenedAsLeagueUnlocked = false;
};

State NewLeaguesMapState(Context& context, LeaguesMapStateArgs args = {}); // Open this screen with PresentState.
State NewLeagueCollectionState(Context& context, LeagueCollectionStateArgs args);

}
