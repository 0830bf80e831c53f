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

// How the player did in a tournament, and what that is worth.
class TournamentRewardStateModel
{
public:
    TournamentRewardStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        const Config::TournamentRewardStateConfig& config, const TournamentRewardModelParams& parameters = {});

    const std::unique_ptr<Logic::TournamentConfig> TournamentConfig;
    const int PlayerPlacement; // From 1. 0 when it is skipped.
    const TournamentReward Reward;
    std::optional<int> TrophiesAmount; // Won or lost. Only in ranked play.
    std::optional<Logic::TournamentAndLeagueHeaderModel> TournamentAndLeagueHeaderModel; // Unless the place is skipped.

    bool PlayerWon() const { return PlayerPlacement == 1; }
    bool IsRewardAvailable() const { return Reward.IsRewardAvailable(); }
    bool ShouldUseStandardRewardFlow() const { return IsRewardAvailable() || TrophiesAmount; }
    Data::TournamentRewardStateViewData GetViewData() const;
    Ref<Data::RankChangeData> TryGetRankChangeData() const;   // Null for none.
    Ref<Data::RankChangeData> TryGetRankChangeToShow() const; // On the highest rank there is nothing to show.

    void FinishTournament();

private:
    std::string GetPlacementText() const; // "#3", or who won a duel.

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const Config::TournamentRewardStateConfig& config;
    const std::optional<Data::FriendlyBattleStandingsData> standings;
};

// Takes the current tournament to its last step, if there is one. Saves the player.
void SetTournamentFinished(ApplicationContext& application, const Ref<Data::PlayerUserData>& player);

}
