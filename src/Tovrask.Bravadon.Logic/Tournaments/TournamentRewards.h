#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct TournamentRewardConfig;
}

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Data
{
struct ArtifactData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The prestige points for a finished tournament.
struct TournamentReward
{
    std::optional<int> TournamentResultRewardAmount;
    std::optional<int> ArtifactMeltdownRewardAmount;
    std::optional<int> RewardAmount; // the sum of both amounts
    List<Ref<Data::ArtifactData>> ArtifactsAvailableForReward;

    bool IsRewardAvailable() const { return RewardAmount.value_or(0) > 0; }
};

// Decides which reward table a tournament uses.
struct TournamentRewardsParameters
{
    std::string TournamentRewardId;
    std::string DefaultTournamentRewardId; // used if TournamentRewardId has no table
    bool IsRewardEnabled = true;
};

TournamentReward CalculateTournamentReward(const Data::PlayerUserData& player, const Config::Catalogs& catalogs,
    const TournamentRewardsParameters& parameters, const List<Ref<BackendConfigs::TournamentRewardConfig>>& configs);

// Calculates the reward for the tournament's current state. The first tournament after the prologue gives a fixed
// reward.
TournamentReward CalculateCurrentTournamentReward(
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
