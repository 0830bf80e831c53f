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

// Prestige points, when a tournament is over.
struct TournamentReward
{
    std::optional<int> TournamentResultRewardAmount;
    std::optional<int> ArtifactMeltdownRewardAmount;
    std::optional<int> RewardAmount; // All together.
    List<Ref<Data::ArtifactData>> ArtifactsAvailableForReward;

    bool IsRewardAvailable() const { return RewardAmount.value_or(0) > 0; }
};

// Which table holds for a tournament.
struct TournamentRewardsParameters
{
    std::string TournamentRewardId;
    std::string DefaultTournamentRewardId; // Where the first one has no table.
    bool IsRewardEnabled = true;
};

TournamentReward CalculateTournamentReward(const Data::PlayerUserData& player, const Config::Catalogs& catalogs,
    const TournamentRewardsParameters& parameters, const List<Ref<BackendConfigs::TournamentRewardConfig>>& configs);

// As the current tournament stands now. The first one after the prologue gives a fixed amount.
TournamentReward CalculateCurrentTournamentReward(
    const Data::PlayerUserData& player, const ApplicationContext& application);

}
