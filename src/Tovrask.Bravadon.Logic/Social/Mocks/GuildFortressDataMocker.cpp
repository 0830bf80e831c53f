#include "Tovrask.Bravadon.Logic/Social/Mocks/GuildFortressDataMocker.h"

#include "Base/Json.h"
#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Logic/Armies/BottomTiles.h"
#include "Tovrask.Bravadon.Logic/RandomPicks.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;
using BackendConfigs::GuildsFortressBackendConfig;

namespace
{

constexpr int SmallestDonation = 50;

constexpr const char* Tiers = R"({"FortressUpgrades": [
    {"TierNumber": 1, "TierView": 1, "RunesPrice": 0, "NumberOfDefenses": 1, "NumberOfLives": 1, "ContributionAmount": 50},
    {"TierNumber": 2, "TierView": 2, "RunesPrice": 200, "NumberOfDefenses": 1, "NumberOfLives": 2, "ContributionAmount": 50},
    {"TierNumber": 3, "TierView": 3, "RunesPrice": 300, "NumberOfDefenses": 2, "NumberOfLives": 2, "ContributionAmount": 100},
    {"TierNumber": 4, "TierView": 4, "RunesPrice": 400, "NumberOfDefenses": 2, "NumberOfLives": 3, "ContributionAmount": 100},
    {"TierNumber": 5, "TierView": 5, "RunesPrice": 500, "NumberOfDefenses": 3, "NumberOfLives": 3, "ContributionAmount": 100}
]})";

void AddRandomArtifacts(ArmySchema& army, const Config::Catalogs& catalogs, FixedPoint::Random& random)
{
    for (const auto* entry : TakeRandomElements(catalogs.ArtifactsCatalog->entries, Random::Range(1, 4), random))
    {
        const auto artifact = New<ArtifactSchema>();
        artifact->Id = entry->id;
        artifact->Count = 1;
        army.Artifacts.Add(artifact);
    }
}

void AddRandomChampions(ArmySchema& army, int count, const Config::Catalogs& catalogs, FixedPoint::Random& random)
{
    BottomTiles tiles(catalogs.ArenasCatalog->GetRandomEntry()->BoardSpecification());
    for (const auto* entry : TakeRandomElements(catalogs.ChampionsCatalog->entries, count, random))
    {
        const Ref<Data::ChampionPositionData> position = tiles.Occupy(*entry);
        if (!position) // The board has no room for this champion.
            continue;

        const auto champion = New<ChampionSchema>();
        champion->Id = entry->id;
        champion->Level = Random::Range(5, 35);
        champion->PositionX = position->X;
        champion->PositionY = position->Y;
        army.Champions.Add(champion);
    }
}

Ref<ArmySchema> GetRandomArmy(const Config::Catalogs& catalogs)
{
    FixedPoint::Random random = NewRandom();
    const auto army = New<ArmySchema>();
    AddRandomArtifacts(*army, catalogs, random);
    army->Hero = New<HeroSchema>();
    army->Hero->Id = catalogs.HeroesCatalog->GetRandomEntry()->id;
    army->Hero->Level = Random::Range(6, 15);
    AddRandomChampions(*army, /*count=*/army->Hero->Level, catalogs, random);
    return army;
}

int GetFortressLevel(int runes)
{
    int level = 1;
    int requiredRunes = 0; // the runes for this tier and all lower tiers
    const auto config = GuildFortressDataMocker::GetMockedFortressConfig();
    for (const auto& tier : config->FortressUpgrades)
    {
        requiredRunes += tier->RunesPrice;
        if (requiredRunes <= runes)
            level = tier->TierNumber;
    }
    return level;
}

}

GuildFortressDataMocker::GuildFortressDataMocker(
    const Config::Catalogs& catalogs, const SocialDataMocker& people, const GuildsDataMocker& guilds)
    : catalogs(catalogs), people(people), guilds(guilds)
{
}

Ref<GuildsFortressBackendConfig> GuildFortressDataMocker::GetMockedFortressConfig()
{
    return ReadJson<GuildsFortressBackendConfig>(Tiers, {.memberNames = true});
}

GuildFortressDataMocker::Fortress GuildFortressDataMocker::CreateGuildFortressInfo(Ref<GuildInfoBase> guild)
{
    const int priceOfSecondLevel = GetMockedFortressConfig()->FortressUpgrades[1]->RunesPrice;
    const auto fortress = New<GuildFortressInfo>();
    fortress->GuildInfoBase = std::move(guild);
    fortress->StashInfo->GuildPoints = Random::Range(1, 800);
    fortress->StashInfo->PremiumCurrencyAmount = Random::Range(10, 100);
    fortress->StashInfo->SoftCurrencyAmount = Random::Range(100, 1000);
    fortress->CurrentLevel = 1;
    fortress->CurrentUpgradeRunes = SmallestDonation * Random::Range(0, priceOfSecondLevel / SmallestDonation);
    fortress->UserContributedAmount = 0;
    fortress->OverallDefenseWinRate = Random::Range(0.f, 1.f);
    return fortress;
}

Ref<GuildFortressDefenseShortInfo> GuildFortressDataMocker::InventDefenseSummary(
    const Config::Catalogs& catalogs, const GuildMemberData& member)
{
    const auto summary = New<GuildFortressDefenseShortInfo>();
    summary->SocialId = member.SocialId;
    summary->ProfileAvatar = member.AvatarId;
    summary->ProfileFrame = member.FrameId;
    summary->DefenseHeroId = catalogs.HeroesCatalog->GetRandomEntry()->id;
    summary->TotalDefended = Random::Range(50, 100);
    summary->TotalVictories = Random::Range(0, 50);
    return summary;
}

Ref<GuildFortressDefense> GuildFortressDataMocker::InventDefense(
    const Config::Catalogs& catalogs, const SocialUserData& user, Ref<GuildInfoBase> guild)
{
    const auto defense = New<GuildFortressDefense>();
    defense->GuildInfoBase = std::move(guild);
    defense->SocialId = user.SocialId;
    defense->PlayerName = user.Name();
    defense->ProfileAvatar = user.AvatarId();
    defense->ProfileFrame = user.FrameId();
    defense->ProfileFlagCode = user.CountryCode();
    defense->RankedBadge = user.RankId();
    defense->ArmyFormation = GetRandomArmy(catalogs);
    defense->TotalDefended = 87;
    defense->TotalDefendedSuccessfully = 23;
    return defense;
}

void GuildFortressDataMocker::Donate(GuildFortressInfo& fortress, int runesAmount)
{
    fortress.CurrentUpgradeRunes += runesAmount;
    fortress.CurrentLevel = GetFortressLevel(fortress.CurrentUpgradeRunes);
    if (fortress.UserContributedAmount)
        *fortress.UserContributedAmount += runesAmount;
}

void GuildFortressDataMocker::GenerateFortressData()
{
    guildsFortress.Clear();
    for (const GuildsDataMocker::Guild& guild : guilds.MockedGuilds)
        CreateFortressDataForGuild(*guild);
}

void GuildFortressDataMocker::CreateFortressDataForGuild(const GuildInfoFull& guild)
{
    guildsFortress.Add(guild.BaseInfo->GuildId, CreateGuildFortressInfo(guild.BaseInfo));
}

Ref<GuildFortressStashInfo> GuildFortressDataMocker::GetMockedFortressStashInfo(const std::string& guildId) const
{
    const Fortress* fortress = guildsFortress.TryGet(guildId);
    return fortress ? (*fortress)->StashInfo : nullptr;
}

GuildFortressDataMocker::Fortress GuildFortressDataMocker::GetMockedFortressInfo(const std::string& guildId) const
{
    const Fortress& fortress = FortressOf(guildId);
    const GuildsDataMocker::Guild guild = guilds.FindGuild(guildId);
    if (!guild)
        throw ApiRequestException("Guild " + guildId + " cannot be found.");

    // Each request creates a new defense for each current member of the guild.
    fortress->DefensesInfoList = List<Ref<GuildFortressDefenseShortInfo>>::New();
    for (const Ref<GuildMemberData>& member : guild->Members)
        fortress->DefensesInfoList.Add(InventDefenseSummary(catalogs, *member));
    return fortress;
}

Ref<GuildFortressDefense> GuildFortressDataMocker::GetMockedFortressDefense(const std::string& socialId) const
{
    const SocialDataMocker::User user = people.GetProfile(socialId);
    const GuildsDataMocker::Guild guild = guilds.FindGuild(user->GuildId());
    if (!guild)
        throw ApiRequestException("User is not in guild");
    return InventDefense(catalogs, *user, guild->BaseInfo);
}

// Makes the donation and returns the changed fortress.
Ref<GuildFortressDonationResponse> GuildFortressDataMocker::GetMockedFortressDonation(int runesAmount)
{
    const auto response = New<GuildFortressDonationResponse>();
    response->FortressInfo = FortressOf(people.GetSocialUserDataForCurrentUser()->GuildId());
    Donate(*response->FortressInfo, runesAmount);
    return response;
}

const GuildFortressDataMocker::Fortress& GuildFortressDataMocker::FortressOf(const std::string& guildId) const
{
    if (const Fortress* fortress = guildsFortress.TryGet(guildId))
        return *fortress;
    throw ApiRequestException(guildId.empty() ? "User is not in guild" : "Guild " + guildId + " has no fortress.");
}

}
