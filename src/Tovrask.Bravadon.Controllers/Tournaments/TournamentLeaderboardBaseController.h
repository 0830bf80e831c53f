#pragma once

#include "Base/Event.h"

namespace Tovrask::ScreenStack
{
class ScreenMachine;
}

namespace Tovrask::Bravadon::Config
{
struct ChestCatalogEntry;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Opens what follows the standings after a battle: a reward, the next battle, or the end of the tournament.
class TournamentLeaderboardBaseController
{
public:
    TournamentLeaderboardBaseController(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine,
        const Config::ChestCatalogEntry& roundRewardChest)
        : context(context), screenMachine(screenMachine), roundRewardChest(roundRewardChest)
    {
    }

    Event<> OnTournamentEnd; // raised before the end screen opens

    void PresentNextState(); // Only the first call counts.

private:
    void PresentChestState() const;

    Controllers::Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    const Config::ChestCatalogEntry& roundRewardChest;
    bool hasLeft = false;
};

}
