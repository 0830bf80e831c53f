#pragma once

#include "Base/Record.h"

#include <memory>

namespace Tovrask::Bravadon::Data
{
struct TournamentParametersData;
}

namespace Tovrask::ScreenStack
{
class IStateBase;
}

// Makes the game's screens. Whoever opens one needs nothing but this header and the screen's arguments.
namespace Tovrask::Bravadon::Controllers
{

struct BattleOverStateArgs;
struct BattleRewardStateArgs;
struct BattleStateArgs;
struct ChampionDetailsStateArgs;
struct Context;
struct HeroDetailsStateArgs;

using State = std::shared_ptr<ScreenStack::IStateBase>;

State NewHomeState(Context& context);
State NewSettingsState(Context& context);
State NewSettingsLegalState(Context& context);
State NewMatchmakingState(Context& context, Ref<Data::TournamentParametersData> tournamentParameters);
State NewTournamentState(Context& context);
State NewChampionDetailsState(Context& context, ChampionDetailsStateArgs args);
State NewHeroDetailsState(Context& context, HeroDetailsStateArgs args);
State NewTournamentLeaderboardState(Context& context, bool isPopup); // over the board; else after a battle
State NewBattleRewardState(Context& context, BattleRewardStateArgs args);
State NewTournamentRewardState(Context& context);
State NewBattleIntroState(Context& context, BattleStateArgs args);
State NewBattleState(Context& context, BattleStateArgs args);
State NewBattleOverState(Context& context, BattleOverStateArgs args);
State NewDetailedDamageState(Context& context, bool isPreviousBattle); // else the one just fought

}
