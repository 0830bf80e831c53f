#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildBlacksmithDataMocker.h"

#include "Base/Random.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Logic/GuildSeason/GuildSeasonSimulator.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;
using BackendConfigs::ArtifactTierCraftPrice;
using BackendConfigs::GuildArtifactCraftingConfig;

namespace
{

bool Chance(float probability) { return Random::Range(0.f, 1.f) > 1 - probability; }

// Returns a random number of runes that is enough for this tier, but not for the next one. Without a tier, the runes
// are not enough for the first tier.
int InventRunes(const GuildArtifactCraftingConfig& crafting, std::optional<int> tier)
{
    const Ref<ArtifactTierCraftPrice> next = tier ? crafting.GetNextTier(*tier) : crafting.TierPrices.front();
    if (!next)
        return crafting.GetAccumulatedPriceIncludingTier(*tier); // Nothing can be paid after the last tier.

    return Random::Range(
        crafting.GetAccumulatedPriceToTier(next->Tier), crafting.GetAccumulatedPriceIncludingTier(next->Tier));
}

// Returns an artifact that was crafted up to a random tier, or not at all. An artifact with a free tier is always
// crafted.
Ref<GuildArtifactInfo> InventArtifact(const GuildArtifactCraftingConfig& crafting, bool isOfPlayer)
{
    const auto& prices = crafting.TierPrices;
    const auto artifact = New<GuildArtifactInfo>();
    artifact->ArtifactId = crafting.ArtifactId;
    artifact->UserContributedAmount = 0;
    if (prices.empty())
        return artifact;

    const bool hasFreeTier = std::ranges::any_of(prices, [](const auto& price) { return price->Price < 1; });
    const bool isCrafted = Chance(0.5f) || hasFreeTier;
    if (isCrafted)
        artifact->CurrentTier = Random::Pick(prices)->Tier;
    const bool hasRunes = Chance(0.7f) || isCrafted;
    if (!hasRunes)
        return artifact;

    artifact->CurrentRunes = InventRunes(crafting, artifact->CurrentTier);
    if (isOfPlayer)
        artifact->UserContributedAmount = Random::Range(0, *artifact->CurrentRunes);
    return artifact;
}

// Returns null if the runes do not pay for the first tier.
std::optional<int> GetHighestPaidTier(const GuildArtifactCraftingConfig& crafting, int runes)
{
    std::optional<int> tier;
    for (const Ref<ArtifactTierCraftPrice>& price : crafting.TierPrices)
    {
        if (crafting.GetAccumulatedPriceIncludingTier(price->Tier) <= runes)
            tier = price->Tier;
    }
    return tier;
}

}

GuildBlacksmithDataMocker::GuildBlacksmithDataMocker(const SocialDataMocker& people, const GuildsDataMocker& guilds,
    const GuildSeasonSimulator& season, Ref<Schedule> schedule)
    : people(people), guilds(guilds), season(season), schedule(std::move(schedule))
{
}

Ref<GuildBlacksmithDataMocker::Schedule> GuildBlacksmithDataMocker::LoadMockBlacksmithConfig()
{
    return Clone(AssetBundles::BundleResources::Current().LoadAsset<Schedule>(AssetReference(ScheduleAsset)).get());
}

GuildBlacksmithDataMocker::Armory GuildBlacksmithDataMocker::InventArmory(
    const Schedule& schedule, int weekIndex, bool isOfPlayer)
{
    const auto armory = New<GuildArmoryInfo>();
    armory->GuildArtifacts = List<Ref<GuildArtifactInfo>>::New();
    for (const Ref<GuildArtifactCraftingConfig>& crafting : schedule.WeeklyArtifactCraftList)
    {
        if (crafting->WeeklySplit <= weekIndex)
            armory->GuildArtifacts.Add(InventArtifact(*crafting, isOfPlayer));
    }
    return armory;
}

void GuildBlacksmithDataMocker::Contribute(const Schedule& schedule, GuildArtifactInfo& artifact, int amount)
{
    artifact.CurrentRunes = artifact.CurrentRunes.value_or(0) + amount;
    artifact.UserContributedAmount = artifact.UserContributedAmount.value_or(0) + amount;
    artifact.CurrentTier.reset(); // An artifact that is not in the schedule has no tier.
    for (const Ref<GuildArtifactCraftingConfig>& crafting : schedule.WeeklyArtifactCraftList)
    {
        if (crafting->ArtifactId == artifact.ArtifactId)
            artifact.CurrentTier = GetHighestPaidTier(*crafting, *artifact.CurrentRunes);
    }
}

Ref<GuildArtifactInfo> GuildBlacksmithDataMocker::FindArtifact(const Armory& armory, std::string_view artifactId)
{
    const auto found = std::ranges::find_if(
        armory->GuildArtifacts, [&](const auto& artifact) { return artifact->ArtifactId == artifactId; });
    return found == armory->GuildArtifacts.end() ? nullptr : *found;
}

Ref<GuildArtifactInfo> GuildBlacksmithDataMocker::AddArtifact(const Armory& armory, std::string artifactId)
{
    const auto artifact = New<GuildArtifactInfo>();
    artifact->ArtifactId = std::move(artifactId);
    artifact->CurrentRunes = 0;
    artifact->UserContributedAmount = 0;
    armory->GuildArtifacts.Add(artifact);
    return artifact;
}

void GuildBlacksmithDataMocker::GenerateGuildsArmoryData()
{
    GuildsArmory.Clear();
    for (const GuildsDataMocker::Guild& guild : guilds.MockedGuilds)
        CreateArmoryDataForGuild(*guild);
}

GuildBlacksmithDataMocker::Armory GuildBlacksmithDataMocker::CreateArmoryDataForGuild(const GuildInfoFull& guild)
{
    const auto& week = season.GuildsSeasonBackendConfig();
    const std::string& guildId = guild.BaseInfo->GuildId;
    GuildsArmory.Add(guildId, InventArmory(*schedule, week ? week->WeekIndex : 0, guilds.IsCurrentUserGuild(guildId)));
    return GuildsArmory.At(guildId);
}

GuildBlacksmithDataMocker::Armory GuildBlacksmithDataMocker::GetUserGuildArmoryInfo() const
{
    return ArmoryOf(people.GetSocialUserDataForCurrentUser()->GuildId());
}

GuildBlacksmithDataMocker::Armory GuildBlacksmithDataMocker::UpgradeArtifact(
    const std::string& artifactId, int contributionAmount)
{
    const Armory armory = ArmoryOf(guilds.GetCurrentUserGuildId());
    if (const Ref<GuildArtifactInfo> artifact = FindArtifact(armory, artifactId))
        Contribute(*schedule, *artifact, contributionAmount);
    else
        AddArtifact(armory, artifactId);
    return armory;
}

GuildBlacksmithDataMocker::Armory GuildBlacksmithDataMocker::ArmoryOf(const std::string& guildId) const
{
    if (const Armory* armory = GuildsArmory.TryGet(guildId))
        return *armory;
    throw ApiRequestException("User is not in guild");
}

}
