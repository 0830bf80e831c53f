#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Controllers
{

// If the key of the hint is empty, the screen shows a random hint.
State NewMatchmakingState(Context& context, Ref<Data::TournamentParametersData> tournamentParameters,
    std::string predefinedHintLocalizationKey = {});

}
