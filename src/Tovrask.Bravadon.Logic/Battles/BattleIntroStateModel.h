#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The model of the screen that shows both players before their battle.
class BattleIntroStateModel
{
public:
    BattleIntroStateModel(const ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        Data::TournamentPlayerData player, Data::TournamentPlayerData enemy, std::string_view arenaId);

    const Data::TournamentPlayerData Player;
    const Data::TournamentPlayerData Enemy;
    bool IsReplay = false;

    const std::unique_ptr<Logic::TournamentConfig> TournamentConfig;
    const Logic::TournamentAndLeagueHeaderModel TournamentAndLeagueHeaderModel;
    const bool ShowMatchPoint;

    int BattleNumber() const; // 0 for a replay.
    bool IsFocusMode() const; // true in the prologue
    bool ShouldUseDarkFactionOpponent() const { return IsFocusMode(); }
    bool ShouldEnableHeroes() const;
    std::string TryGetNameWithFlag(const Data::UserData& user) const;

private:
    const ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
};

}
