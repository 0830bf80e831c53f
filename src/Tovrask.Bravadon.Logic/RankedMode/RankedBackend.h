#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankViewData.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct BackendInitializationConfig;
struct RankedSeasonBackendConfig;
struct RankedSeasonRewardsConfig;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// The backend's current data about ranked mode. Before the backend has answered, there is no season, and every rank
// needs 0 trophies.
class RankedBackend
{
public:
    explicit RankedBackend(const ApplicationContext& application) : application(application) {}

    const BackendConfigs::BackendInitializationConfig* Config() const; // May be null.
    const BackendConfigs::RankedSeasonBackendConfig* Season() const;   // May be null.
    bool IsSeasonActive() const;
    bool HasSeasonChanged(const Data::PlayerUserData& player) const; // true if the player is still in an earlier season

    const BackendConfigs::RankedSeasonRewardsConfig& SeasonRewards() const;
    bool AreSeasonRewardsOffered() const; // false outside of a season

    bool HasRanks() const;
    Data::TrophySpan GetTrophySpan(std::string_view rankId) const;
    bool IsMythicRank(std::string_view rankId) const;

private:
    const ApplicationContext& application;
};

}
