#pragma once

#include "Base/Time.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentBestOfXLeaderboardViewData.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// Both sides of a duel, with the rounds that each side has won.
class TournamentBestOfXLeaderboardStateModel
{
public:
    TournamentBestOfXLeaderboardStateModel(const ApplicationContext& application, const Data::PlayerUserData& player,
        int roundNumber, bool isManuallyAccessed)
        : application(application), player(player), roundNumber(roundNumber), isManuallyAccessed(isManuallyAccessed)
    {
    }

    Data::TournamentBestOfXLeaderboardViewData GetStandingsData(AssetBundles::IAssetLoaderFactory& assets) const;
    int GetNumberOfRounds() const;   // the most rounds that a duel without draws can have
    TimeSpan GetTimeoutTime() const; // After this time, the duel continues by itself.

private:
    const ApplicationContext& application;
    const Data::PlayerUserData& player;
    const int roundNumber;
    const bool isManuallyAccessed;
};

}
