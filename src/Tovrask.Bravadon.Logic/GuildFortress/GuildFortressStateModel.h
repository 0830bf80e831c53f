#pragma once

#include "Tovrask.Bravadon.Data/GuildFortress/GuildFortressViewData.h"

namespace Tovrask::Bravadon::BackendConfigs
{
struct FortressUpgradeTier;
}

namespace Tovrask::Bravadon::Networking
{
struct GuildFortressDefenseShortInfo;
struct GuildFortressInfo;
struct GuildFortressStashInfo;
}

namespace Tovrask::Bravadon::Logic
{

class AvatarViewDataLoader;
class SocialContext;
class UserContext;

// The guild's progress towards the next level of the fortress.
struct FortressUpgradeInfo
{
    int UserContributedProgress = 0;
    int PotentialContributionAmount = 0; // CurrentAmount after one more contribution; 0 at the highest level
    int MaxAmount = 0;                   // the price of the next level; 0 at the highest level
    int CurrentAmount = 0;               // at the highest level, the price of that level
};

// The fortress of the player's guild. Use this only after the fortress and its configuration have been fetched.
class GuildFortressStateModel
{
public:
    static constexpr int ContributionAmount = 50; // the upgrade screen's animation adds this number of runes

    GuildFortressStateModel(const SocialContext& social, const UserContext& user) : social(social), user(user) {}

    bool IsLoaded() const;
    std::string GetCurrentGuildId() const;

    int GetFortressLevel() const;
    int GetFortressViewTier() const;
    int GetRunesForNextLevel() const; // at the highest level, the price of that level
    int GetContributionPrice() const; // the runes that one contribution costs
    const Networking::GuildFortressStashInfo& GetStashInfo() const;
    FortressUpgradeInfo GetFortressUpgradeInfo() const;
    std::vector<Data::FortressUpgradeLevelViewData> GetMilestoneViewDatas() const;

    // Returns a card for each member that a guild can have, two cards in each element. Cards with a defence come first.
    std::vector<Data::GuildFortressPanelCellData> GetDefenseFormationData(const AvatarViewDataLoader& avatars) const;

    // The values that the progress bar has last shown to the player.
    int GetLastSeenFortressLevel() const;
    int GetLastSeenGuildRunes() const;
    void UpdateLastSeenGuildRunes(int level, int runes);

private:
    using Tier = BackendConfigs::FortressUpgradeTier;

    const Networking::GuildFortressInfo& Fortress() const;
    const Tier& CurrentTier() const; // if the level has no tier, the next lower tier
    const Tier* NextTier() const;    // Null at the highest level.

    const SocialContext& social;
    const UserContext& user;
};

// Returns "{number of attacks}/{share of attacks that failed}".
std::string GetDefenseStatisticText(const Networking::GuildFortressDefenseShortInfo& defense);

// Returns a whole percentage, or 0 if there were no attacks. Exact halves are rounded to the nearest even number.
int GetWinPercentage(int victories, int attacks);

}
