#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Data/Battles/BattleOverData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/ITournamentConfig.h"

namespace Tovrask::Bravadon::Data
{
enum class BattleResult;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;

// What the screen after a battle shows.
class BattleOverStateModel
{
public:
    BattleOverStateModel(const ApplicationContext& application, const Data::PlayerUserData& currentPlayer,
        Data::TournamentPlayerData player, Data::TournamentPlayerData enemy, Data::BattleOverData battleOverData);

    const Data::BattleOverData BattleOverData;

    // The loser is a copy whose hero has taken the battle's damage.
    Data::TournamentPlayerData Player;
    Data::TournamentPlayerData Enemy;

    const int BattleNumber;
    Data::BattleResult BattleResult() const;
    std::string BriefStatisticsText() const; // "Opponent defeated!"
    float GetTotalChampionsDamage() const;

    const ITournamentConfig& TournamentConfig() const { return *tournamentConfig; }

    // How far the screen has come.
    bool ActivatedBattleDetails = false;
    bool AdvancedToNextState = false;

private:
    void ApplyDamageForPlayerMatchVisually();

    const std::unique_ptr<ITournamentConfig> tournamentConfig;
};
}
