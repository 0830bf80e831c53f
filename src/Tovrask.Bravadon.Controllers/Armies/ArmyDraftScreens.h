#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"

namespace Tovrask::Bravadon::Controllers
{

struct ArmyDraftStateArgs
{
    std::optional<Logic::StaminaTournamentArgs> StaminaTournamentParams;
    std::optional<TimeSpan> Timeout; // After this time, the draft ends by itself.
    std::optional<int> RandomSeed;
    int Rerolls = 0; // number of rerolls that were made with RandomSeed before the game was closed
    std::function<void()> OnReroll;
    const Config::ArmyDraftConfig* DraftConfig = nullptr; // null: the screen's own config
    bool CanReroll = true;
    std::function<void(const Ref<Data::ArmyCollectionData>&)> ContinueDraftRequested; // Must open the next screen.
};

State NewArmyDraftState(Context& context, ArmyDraftStateArgs args);

}
