#include "Tovrask.Bravadon.Logic/GuildFortress/GuildFortressStateModel.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.BackendConfigs/GuildFortress/GuildsFortressBackendConfig.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/GuildFortress/GuildsFortressHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using BackendConfigs::GuildsFortressBackendConfig;
using Networking::GuildFortressInfo;

namespace
{

LastSeenFortressData& LastSeen(const UserContext& user)
{
    return *user.CurrentPlayer()->Social->Guilds->LastSeenFortressData;
}

float ShareOf(int part, int whole) { return whole > 0 ? static_cast<float>(part) / static_cast<float>(whole) : 0; }

}

bool GuildFortressStateModel::IsLoaded() const
{
    const Ref<GuildsFortressBackendConfig>& config = social.GuildsFortress.FortressCachedConfig;
    return config && !config->FortressUpgrades.empty() && social.GuildsFortress.FortressCachedInfo;
}

std::string GuildFortressStateModel::GetCurrentGuildId() const
{
    return Need(social.Guilds.GetGuild()).BaseInfo->GuildId;
}

const GuildFortressInfo& GuildFortressStateModel::Fortress() const
{
    return Need(social.GuildsFortress.FortressCachedInfo);
}

const GuildFortressStateModel::Tier& GuildFortressStateModel::CurrentTier() const
{
    const auto& tiers = Need(social.GuildsFortress.FortressCachedConfig).FortressUpgrades;
    const Tier* current = nullptr;
    for (const Ref<Tier>& tier : tiers)
    {
        if (tier->TierNumber <= GetFortressLevel() && (!current || tier->TierNumber > current->TierNumber))
            current = tier.Get();
    }
    return current ? *current : *tiers[0]; // Below the first tier, the values of the first tier are used.
}

const GuildFortressStateModel::Tier* GuildFortressStateModel::NextTier() const
{
    const int current = CurrentTier().TierNumber;
    const Tier* next = nullptr;
    for (const Ref<Tier>& tier : Need(social.GuildsFortress.FortressCachedConfig).FortressUpgrades)
    {
        if (tier->TierNumber > current && (!next || tier->TierNumber < next->TierNumber))
            next = tier.Get();
    }
    return next;
}

int GuildFortressStateModel::GetFortressLevel() const { return Fortress().CurrentLevel; }
int GuildFortressStateModel::GetFortressViewTier() const { return CurrentTier().TierView; }
int GuildFortressStateModel::GetContributionPrice() const { return CurrentTier().ContributionAmount; }

int GuildFortressStateModel::GetRunesForNextLevel() const
{
    const Tier* const next = NextTier();
    return (next ? *next : CurrentTier()).RunesPrice;
}

const Networking::GuildFortressStashInfo& GuildFortressStateModel::GetStashInfo() const
{
    return Need(Fortress().StashInfo);
}

FortressUpgradeInfo GuildFortressStateModel::GetFortressUpgradeInfo() const
{
    FortressUpgradeInfo info{.UserContributedProgress = Fortress().UserContributedAmount.value_or(0)};
    const Tier* const next = NextTier();
    if (!next)
    {
        info.CurrentAmount = GetRunesForNextLevel(); // At the highest level, the screens show a full progress bar.
        return info;
    }
    info.MaxAmount = next->RunesPrice;
    // CurrentUpgradeRunes also contains the prices of all earlier levels. The loop subtracts these prices.
    info.CurrentAmount = Fortress().CurrentUpgradeRunes;
    for (const Ref<Tier>& tier : social.GuildsFortress.FortressCachedConfig->FortressUpgrades)
    {
        if (tier->TierNumber < next->TierNumber)
            info.CurrentAmount -= tier->RunesPrice;
    }
    info.PotentialContributionAmount = info.CurrentAmount + GetContributionPrice();
    return info;
}

std::vector<FortressUpgradeLevelViewData> GuildFortressStateModel::GetMilestoneViewDatas() const
{
    std::vector<FortressUpgradeLevelViewData> levels;
    int runesLeft = Fortress().CurrentUpgradeRunes; // The runes pay for one tier after the other.
    for (const Ref<Tier>& tier : Need(social.GuildsFortress.FortressCachedConfig).FortressUpgrades)
    {
        const bool isFree = tier->RunesPrice == 0;
        const bool isPassed = GetFortressLevel() > tier->TierNumber;
        levels.push_back({
            .Level = tier->TierNumber,
            .RunesPrice = tier->RunesPrice,
            .ProgressbarPositionPercentage = isFree || isPassed ? 1 : ShareOf(runesLeft, tier->RunesPrice),
            .NumberOfDefenses = tier->NumberOfDefenses,
            .NumberOfLives = tier->NumberOfLives,
        });
        runesLeft -= tier->RunesPrice;
    }
    return levels;
}

std::vector<GuildFortressPanelCellData> GuildFortressStateModel::GetDefenseFormationData(
    const AvatarViewDataLoader& avatars) const
{
    const std::string playerId = social.Identity.SocialId();
    std::vector<GuildFortressPlayerGuildCellViewData> places;
    bool hasDefense = false;
    for (const auto& defense : Fortress().DefensesInfoList)
    {
        hasDefense |= defense->SocialId == playerId;
        places.push_back({
            .SocialId = defense->SocialId,
            .DefenseStatisticText = GetDefenseStatisticText(*defense),
            .AvatarViewData =
                avatars.CreateAvatarViewData(/*rankId=*/"", defense->ProfileAvatar, defense->ProfileFrame),
        });
    }
    while (places.size() < Networking::GuildInfoBase::MaximumMembersCount)
        places.push_back({.SocialId = playerId, .ShowDisabled = hasDefense});

    std::vector<GuildFortressPanelCellData> panels((places.size() + 1) / 2);
    for (size_t i = 0; i < places.size(); ++i)
        panels[i / 2].ChampionCards[i % 2] = std::move(places[i]);
    return panels;
}

int GuildFortressStateModel::GetLastSeenFortressLevel() const { return LastSeen(user).LastSeenFortressLevel; }
int GuildFortressStateModel::GetLastSeenGuildRunes() const { return LastSeen(user).LastSeenFortressRunes; }

void GuildFortressStateModel::UpdateLastSeenGuildRunes(int level, int runes)
{
    LastSeen(user).LastSeenFortressLevel = level;
    LastSeen(user).LastSeenFortressRunes = runes;
}

std::string GetDefenseStatisticText(const Networking::GuildFortressDefenseShortInfo& defense)
{
    return FormatAll(Culture::Current(), "{0}/{1:P1}",
        {defense.TotalDefended, ShareOf(defense.TotalVictories, defense.TotalDefended)});
}

int GetWinPercentage(int victories, int attacks) { return ToInt32(RoundEven(ShareOf(victories, attacks) * 100)); }

}
