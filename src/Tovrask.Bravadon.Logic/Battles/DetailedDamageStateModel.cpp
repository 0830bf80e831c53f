/*
 * Presents the last battle of the current tournament by taking its saved details, deriving the
 * statistics of both teams from them, and letting the tournament's configuration decide whether a
 * short text replaces the damage.
 */
#include "Tovrask.Bravadon.Logic/Battles/DetailedDamageStateModel.h"

#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRules.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{

// Requires a current tournament with saved battle details. Details is declared before Allies and
// Enemies, so it is already set when they read from it.
DetailedDamageStateModel::DetailedDamageStateModel(
    const ApplicationContext& application, const Data::PlayerUserData& currentPlayer)
    : Details(currentPlayer.CurrentTournament()->LastBattleDamageDetails),
      Allies(Details->AllyHeroStats, Details->AllyTeamStats),
      Enemies(Details->EnemyHeroStats, Details->EnemyTeamStats),
      IsInIncursionEventTournament(Logic::IsInIncursionEventTournament(currentPlayer)),
      tournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig())
{
}

// Defined here because the header only declares TournamentConfig, and the unique_ptr needs the
// complete type to delete it.
DetailedDamageStateModel::~DetailedDamageStateModel() = default;

// Each result other than Won counts as not won, for the text as well as for ShowDamage.
bool DetailedDamageStateModel::WasWon() const { return Details->BattleResult == Data::BattleResult::Won; }

bool DetailedDamageStateModel::ShowBriefStatisticsText() const { return !tournamentConfig->ShowDamage(WasWon()); }

std::string DetailedDamageStateModel::GetBriefStatisticsText() const
{
    return Localizer::Instance().GetText(WasWon() ? "gauntlet.opponent_defeated" : "one_v_one.opponent_won");
}

}
