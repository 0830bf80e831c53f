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

// Who did what in the last battle of the current tournament.
class DetailedDamageStateModel
{
public:
    DetailedDamageStateModel(const ApplicationContext& application, const Data::PlayerUserData& currentPlayer);
    ~DetailedDamageStateModel();

    const Ref<Data::BattleDamageDetailsData> Details;
    const TeamBattleStats Allies;
    const TeamBattleStats Enemies;
    const bool IsInIncursionEventTournament; // It hides the enemies' levels.
    Data::DetailedDamageTab CurrentTab{};

    const Logic::TournamentConfig& TournamentConfig() const { return *tournamentConfig; }
    bool ShowBriefStatisticsText() const; // in place of the damage
    std::string GetBriefStatisticsText() const;

private:
    bool WasWon() const;

    const std::unique_ptr<Logic::TournamentConfig> tournamentConfig;
};

}
