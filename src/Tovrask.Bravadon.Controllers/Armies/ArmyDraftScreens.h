#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyDraftStateModel.h"

namespace Tovrask::Bravadon::Controllers
{

struct ArmyDraftStateArgs
{
    std::optional<Logic::StaminaTournamentArgs> StaminaTournamentParams;
    std::optional<TimeSpan> Timeout; // Then the draft ends by itself.
    std::optional<int> RandomSeed;
    int Rerolls = 0; // that were made before the game was closed
    std::function<void()> OnReroll;
    const Config::ArmyDraftConfig* DraftConfig = nullptr; // Null: the screen's own.
    bool CanReroll = true;
    std::function<void(const Ref<Data::ArmyCollectionData>&)>
        ContinueDraftRequested; // The screen never leaves by itself.
};

State NewArmyDraftState(Context& context, ArmyDraftStateArgs args);

}
