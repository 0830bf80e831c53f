#pragma once

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// A player is asked at most twice to rate the game, with several tournaments in between, and only after a tournament
// with a good result.
bool CanShowRateThisAppDialog(
    const Data::PlayerUserData& player, const BackendConfigs::BackendInitializationConfig* backend);
void SetLastRateAndRateThisAppTriesNumber(Data::PlayerUserData& player); // Call this when the player is asked.
void SetRated(Data::PlayerUserData& player);                             // The player is never asked again.

}
