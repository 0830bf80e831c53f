#include "Tovrask.Bravadon.Logic/Battles/BattleOverStateModel.h"

#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/BattleDamageProviders.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Logic
{
using namespace Data;

BattleOverStateModel::BattleOverStateModel(const ApplicationContext& application, const PlayerUserData& currentPlayer,
    TournamentPlayerData player, TournamentPlayerData enemy, Data::BattleOverData battleOverData)
    : BattleOverData(std::move(battleOverData)),
      Player(std::move(player)),
      Enemy(std::move(enemy)),
      BattleNumber(currentPlayer.CurrentTournament()->NumberOfCurrentBattle),
      tournamentConfig(application.Tournament.ConfigurationProvider.GetCurrentConfig())
{
    ApplyDamageForPlayerMatchVisually();
}

Data::BattleResult BattleOverStateModel::BattleResult() const
{
    if (BattleOverData.WasDraw)
        return Data::BattleResult::Draw;
    return BattleOverData.PlayerWon ? Data::BattleResult::Won : Data::BattleResult::Lost;
}

std::string BattleOverStateModel::BriefStatisticsText() const
{
    const char* const keys[] = {"one_v_one.opponent_won", "draw", "gauntlet.opponent_defeated"};
    return Localizer::Instance().GetText(keys[static_cast<int>(BattleResult())]);
}

float BattleOverStateModel::GetTotalChampionsDamage() const
{
    int sum = 0;
    for (const auto& [champion, damage] : BattleOverData.BattleDamage.ChampionToDamage)
        sum += damage;
    return static_cast<float>(sum);
}

// What is stored changes when the round ends.
void BattleOverStateModel::ApplyDamageForPlayerMatchVisually()
{
    TournamentPlayerData& loser = BattleOverData.PlayerWon ? Enemy : Player;
    loser.Army = Clone(loser.Army);
    DamageHero(*loser.Army->Hero, BattleOverData.BattleDamage.FinalDamage);
}
}
