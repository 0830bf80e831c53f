#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

enum class TournamentLeaderboardNextState
{
    TournamentEnd,
    ChestReward,
    BattleReward,
    NextBattle,
};

// Decides how a tournament goes on after a round.
class TournamentLeaderboardBaseModel
{
public:
    TournamentLeaderboardBaseModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer)
        : application(application), currentPlayer(std::move(currentPlayer))
    {
    }

    bool IsTournamentFinished() const;
    TournamentLeaderboardNextState GetNextState() const;
    // returns the next state, and saves it as the tournament's step, except for TournamentEnd
    TournamentLeaderboardNextState Continue();
    void CompleteChestRewardStep(); // The chest's contents are saved together with this step.

private:
    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
};

}
