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

// Leads on from the standings after a battle: to the round's reward, to the next round, or to the end.
class TournamentLeaderboardBaseController
{
public:
    TournamentLeaderboardBaseController(Controllers::Context& context, ScreenStack::ScreenMachine& screenMachine,
        const Config::ChestCatalogEntry& roundRewardChest)
        : context(context), screenMachine(screenMachine), roundRewardChest(roundRewardChest)
    {
    }

    Event<> OnTournamentEnd; // before its screen comes

    void PresentNextState(); // Only the first call counts.

private:
    void PresentChestState() const;

    Controllers::Context& context;
    ScreenStack::ScreenMachine& screenMachine;
    const Config::ChestCatalogEntry& roundRewardChest;
    bool hasLeft = false;
};

}
