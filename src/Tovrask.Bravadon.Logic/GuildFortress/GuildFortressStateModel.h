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

// How far the guild is on the way to the fortress's next level.
struct FortressUpgradeInfo
{
    int UserContributedProgress = 0;
    int PotentialContributionAmount = 0; // CurrentAmount after one more contribution; 0 at the highest level
    int MaxAmount = 0;                   // the price of the next level; 0 at the highest level
    int CurrentAmount = 0;               // At the highest level its own price.
};

// The fortress of the player's guild. Ask only when the fortress and its configuration have been fetched.
class GuildFortressStateModel
{
public:
    static constexpr int ContributionAmount = 50; // by which the runes on the upgrade screen are counted up

    GuildFortressStateModel(const SocialContext& social, const UserContext& user) : social(social), user(user) {}

    bool IsLoaded() const;
    std::string GetCurrentGuildId() const;

    int GetFortressLevel() const;
    int GetFortressViewTier() const;
    int GetRunesForNextLevel() const; // At the highest level its own price.
    int GetContributionPrice() const; // what the player gives at once
    const Networking::GuildFortressStashInfo& GetStashInfo() const;
    FortressUpgradeInfo GetFortressUpgradeInfo() const;
    std::vector<Data::FortressUpgradeLevelViewData> GetMilestoneViewDatas() const;

    // As many places as a guild may have members, those with a defence first.
    std::vector<Data::GuildFortressPanelCellData> GetDefenseFormationData(const AvatarViewDataLoader& avatars) const;

    // What the progress bar has shown the player.
    int GetLastSeenFortressLevel() const;
    int GetLastSeenGuildRunes() const;
    void UpdateLastSeenGuildRunes(int level, int runes);

private:
    using Tier = BackendConfigs::FortressUpgradeTier;

    const Networking::GuildFortressInfo& Fortress() const;
    const Tier& CurrentTier() const; // or the next one below, if the level has none
    const Tier* NextTier() const;    // Null at the highest level.

    const SocialContext& social;
    const UserContext& user;
};

// "{defended}/{share of victories}"
std::string GetDefenseStatisticText(const Networking::GuildFortressDefenseShortInfo& defense);

// In percent, halves to the even number. 0 for who was never attacked.
int GetWinPercentage(int victories, int attacks);

}
