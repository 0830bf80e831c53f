#pragma once

#include "Tovrask.Bravadon.Logic/Battles/TeamBattleStats.h"

namespace Tovrask::Bravadon::Data
{
struct BattleDamageDetailsData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;
struct ApplicationContext;

// The statistics of the last battle of the current tournament, for both teams.
class DetailedDamageStateModel
{
public:
    DetailedDamageStateModel(const ApplicationContext& application, const Data::PlayerUserData& currentPlayer);
    ~DetailedDamageStateModel();

    const Ref<Data::BattleDamageDetailsData> Details;
    const TeamBattleStats Allies;
    const TeamBattleStats Enemies;
    const bool IsInIncursionEventTournament; // In such a tournament, the levels of enemies are hidden.
    Data::DetailedDamageTab CurrentTab{};

    const Logic::TournamentConfig& TournamentConfig() const { return *tournamentConfig; }
    bool ShowBriefStatisticsText() const; // True if GetBriefStatisticsText is shown instead of the damage.
    std::string GetBriefStatisticsText() const;

private:
    bool WasWon() const;

    const std::unique_ptr<Logic::TournamentConfig> tournamentConfig;
};

}
