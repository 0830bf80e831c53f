#pragma once

#include "Tovrask.Bravadon.Data/Tournaments/TournamentRewardStateViewData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardModelParams.h"

namespace Tovrask::Bravadon::Config
{
struct TournamentRewardStateConfig;
}

namespace Tovrask::Bravadon::Data
{
struct RankChangeData;
}

namespace Tovrask::Bravadon::Logic
{

// The player's place in a tournament, and the reward for it.
class TournamentRewardStateModel
{
public:
    TournamentRewardStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        const Config::TournamentRewardStateConfig& config, const TournamentRewardModelParams& parameters = {});

    const std::unique_ptr<Logic::TournamentConfig> TournamentConfig;
    const int PlayerPlacement; // from 1; 0 if the screen shows no place
    const TournamentReward Reward;
    std::optional<int> TrophiesAmount; // negative if trophies were lost; empty outside ranked tournaments
    // empty if the screen shows no place
    std::optional<Logic::TournamentAndLeagueHeaderModel> TournamentAndLeagueHeaderModel;

    bool PlayerWon() const { return PlayerPlacement == 1; }
    bool IsRewardAvailable() const { return Reward.IsRewardAvailable(); }
    bool ShouldUseStandardRewardFlow() const { return IsRewardAvailable() || TrophiesAmount; }
    Data::TournamentRewardStateViewData GetViewData() const;
    Ref<Data::RankChangeData> TryGetRankChangeData() const;   // null without a rank change
    Ref<Data::RankChangeData> TryGetRankChangeToShow() const; // also null if the player stays on the highest rank

    void FinishTournament();

private:
    std::string GetPlacementText() const; // "#3", or victory or defeat in a duel

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const Config::TournamentRewardStateConfig& config;
    const std::optional<Data::FriendlyBattleStandingsData> standings;
};

// Sets the current tournament to its last step, if the player is in a tournament. Saves the player.
void SetTournamentFinished(ApplicationContext& application, const Ref<Data::PlayerUserData>& player);

}
