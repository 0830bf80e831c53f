#pragma once

#include "Tovrask.Bravadon.Logic/Countdowns/CountdownTimerModel.h"
#include "Tovrask.Bravadon.Logic/RankedMode/RankedBackend.h"

namespace Tovrask::Bravadon::Config
{
struct RankCatalogEntry;
struct UnlockableCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The player's rank in this season, and the list of all ranks.
class PlayerProfileRanksStateModel
{
public:
    using Tier = std::vector<const Config::RankCatalogEntry*>;

    PlayerProfileRanksStateModel(const ApplicationContext& application, const UserContext& user,
        const Config::UnlockableCatalogEntry& rankedUnlockable);

    const RankedBackend Backend;

    const Config::RankCatalogEntry* GetCurrentRankCatalogEntry() const; // null without a rank
    int GetCurrentNumberOfTrophies() const;
    bool ShouldShowLeaderboard() const; // true on the highest rank, where only the position matters
    bool IsRankedMode() const;
    bool HasRankedModeUnlocked() const;
    std::string GetPointsNeededText() const;

    // These two functions may only be called while a season is active.
    std::string GetLocalizedSeasonText() const;
    CountdownTimerModel GetSeasonCountdown() const;

    const std::vector<Tier>& OrderedRankCatalogListByTier() const { return tiers; } // the highest tiers first
    Data::RankDisplayType GetRankDisplayTypeForRank(const Config::RankCatalogEntry& rank) const;

private:
    Data::PlayerUserData& Player() const;

    const ApplicationContext& application;
    const UserContext& user;
    const Config::UnlockableCatalogEntry& rankedUnlockable;
    std::vector<Tier> tiers;
};

}
