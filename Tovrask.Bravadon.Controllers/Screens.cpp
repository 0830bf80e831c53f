#include "Tovrask.Bravadon.Controllers/Screens.h"

#include "Tovrask.Bravadon.Controllers/Battles/BattleIntroStateController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleOverStateController.h"
#include "Tovrask.Bravadon.Controllers/Battles/BattleStateController.h"
#include "Tovrask.Bravadon.Controllers/Battles/DetailedDamageStateController.h"
#include "Tovrask.Bravadon.Controllers/Characters/ChampionDetailsStateController.h"
#include "Tovrask.Bravadon.Controllers/Characters/HeroDetailsStateController.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeStateController.h"
#include "Tovrask.Bravadon.Controllers/Matchmaking/MatchmakingStateController.h"
#include "Tovrask.Bravadon.Controllers/Rewards/BattleRewardStateController.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsLegalStateController.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentLeaderboardStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentRewardStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"

namespace Tovrask::Bravadon::Controllers
{

State NewHomeState(Context& context) { return std::make_shared<HomeStateController>(context); }

State NewSettingsState(Context& context) { return std::make_shared<SettingsStateController>(context); }

State NewSettingsLegalState(Context& context) { return std::make_shared<SettingsLegalStateController>(context); }

State NewMatchmakingState(Context& context, Ref<Data::TournamentParametersData> tournamentParameters)
{
    return std::make_shared<MatchmakingStateController>(std::move(tournamentParameters), context);
}

State NewTournamentState(Context& context) { return std::make_shared<TournamentStateController>(context); }

State NewChampionDetailsState(Context& context, ChampionDetailsStateArgs args)
{
    return std::make_shared<ChampionDetailsStateController>(std::move(args), context);
}

State NewHeroDetailsState(Context& context, HeroDetailsStateArgs args)
{
    return std::make_shared<HeroDetailsStateController>(std::move(args), context);
}

State NewTournamentLeaderboardState(Context& context, bool isPopup)
{
    return std::make_shared<TournamentLeaderboardStateController>(isPopup, context);
}

State NewBattleRewardState(Context& context, BattleRewardStateArgs args)
{
    return std::make_shared<BattleRewardStateController>(std::move(args), context);
}

State NewTournamentRewardState(Context& context) { return std::make_shared<TournamentRewardStateController>(context); }

State NewBattleIntroState(Context& context, BattleStateArgs args)
{
    return std::make_shared<BattleIntroStateController>(std::move(args), context);
}

State NewBattleState(Context& context, BattleStateArgs args)
{
    return std::make_shared<BattleStateController>(std::move(args), context);
}

State NewBattleOverState(Context& context, BattleOverStateArgs args)
{
    return std::make_shared<BattleOverStateController>(std::move(args), context);
}

State NewDetailedDamageState(Context& context, bool isPreviousBattle)
{
    return std::make_shared<DetailedDamageStateController>(isPreviousBattle, context);
}

}
