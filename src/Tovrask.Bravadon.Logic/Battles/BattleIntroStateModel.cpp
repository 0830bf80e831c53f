#include "Tovrask.Bravadon.Logic/Battles/BattleIntroStateModel.h"

#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

BattleIntroStateModel::BattleIntroStateModel(const ApplicationContext& application, Ref<PlayerUserData> current,
    TournamentPlayerData player, TournamentPlayerData enemy, std::string_view arenaId)
    : Player(std::move(player)),
      Enemy(std::move(enemy)),
      TournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig()),
      TournamentAndLeagueHeaderModel(*TournamentConfig, Need(application.Catalogs.ArenasCatalog->GetEntry(arenaId))),
      ShowMatchPoint(TournamentConfig->ShowMatchPoint()),
      application(application),
      currentPlayer(std::move(current))
{
    // The champion panel uses this date to find champions that became upgradable after the last battle.
    currentPlayer->LastBattleOrMatchmakingDate = DateTime::UtcNow();
}

int BattleIntroStateModel::BattleNumber() const
{
    return IsReplay ? 0 : currentPlayer->CurrentTournament()->NumberOfCurrentBattle;
}

bool BattleIntroStateModel::IsFocusMode() const { return !application.OnboardingContext.WasPrologueDone(); }

bool BattleIntroStateModel::ShouldEnableHeroes() const { return application.OnboardingContext.WasHeroIntroduced(); }

std::string BattleIntroStateModel::TryGetNameWithFlag(const UserData& user) const
{
    return GetNameWithFlag(application, *currentPlayer, user, Localization::TmpStyle::SpriteFlagBig);
}

}
