#pragma once

#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentRewardModelParams.h"

namespace Tovrask::Bravadon::Config
{
struct CurrencyCatalogEntry;
struct TournamentRewardStateConfig;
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

    bool PlayerWon() const { return PlayerPlacement == 1; }
    std::string PlacementText() const; // "#3", or who won a duel.

    // The reward counts in each of these currencies.
    void ClaimReward(const std::vector<const Config::CurrencyCatalogEntry*>& linkedCurrencies);
    void FinishTournament(); // Also saves the player.

private:
    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const Config::TournamentRewardStateConfig& config;
};
}
