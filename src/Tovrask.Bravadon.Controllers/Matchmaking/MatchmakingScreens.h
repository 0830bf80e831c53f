#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Controllers/Screens/State.h"

namespace Tovrask::Bravadon::Data
{
struct TournamentParametersData;
}

namespace Tovrask::Bravadon::Controllers
{

// Without a key, the screen shows a random hint.
State NewMatchmakingState(Context& context, Ref<Data::TournamentParametersData> tournamentParameters,
    std::string predefinedHintLocalizationKey = {});

}
