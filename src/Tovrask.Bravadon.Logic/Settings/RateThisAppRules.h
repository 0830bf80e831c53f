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

// A player is asked to rate the game twice at most, some tournaments apart, and only after one that went well.
bool CanShowRateThisAppDialog(
    const Data::PlayerUserData& player, const BackendConfigs::BackendInitializationConfig* backend);
void SetLastRateAndRateThisAppTriesNumber(Data::PlayerUserData& player); // He is asked now.
void SetRated(Data::PlayerUserData& player);                             // He is never asked again.

}
