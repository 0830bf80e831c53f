#include "Tovrask.Bravadon.Logic/Profile/PlayerProfileDataMapper.h"

#include "Host/BuildSettings.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Networking/Guilds/GuildSchema.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;
using Networking::SocialProfileData;

namespace
{

template<class Statistics>
std::string MostUsed(const Map<std::string, Ref<Statistics>>& byId, int Statistics::*uses)
{
    const auto best = std::ranges::max_element(byId, {}, [=](const auto& entry) { return (*entry.value).*uses; });
    return best == byId.end() ? "" : (*best).key;
}

template<class Catalog, class IsOwned>
int CountOwned(const Catalog* catalog, const PlayerUserData& player, IsOwned isOwned)
{
    return static_cast<int>(
        std::ranges::count_if(Need(catalog).entries, [&](const auto* entry) { return isOwned(player, entry->id); }));
}

bool WasArtifactClaimed(const PlayerUserData& player, std::string_view id)
{
    const auto* statistics = player.Statistics->ArtifactStatistics.TryGet(id);
    return statistics && (*statistics)->ClaimedCount > 0;
}

template<class Army>
std::vector<PlayerProfileArmyData> ToFormations(const List<Ref<Army>>& armies)
{
    std::vector<PlayerProfileArmyData> formations;
    for (const Ref<Army>& army : armies)
    {
        PlayerProfileArmyData& formation = formations.emplace_back();
        if (!army) // The formation stays empty, so that the next formations keep their numbers.
            continue;

        for (const auto& champion : army->Champions)
            if (champion)
                formation.Champions.push_back({champion->Id, champion->Level});
    }
    return formations;
}

Ref<Networking::ShortGuildInfo> ToShortGuildInfo(const Networking::GuildPlayerMembershipInfo* membership)
{
    if (!membership || !membership->GuildInfo || !membership->GuildInfo->BaseInfo)
        return nullptr;

    const Networking::GuildInfoBase& base = *membership->GuildInfo->BaseInfo;
    auto guild = New<Networking::ShortGuildInfo>();
    guild->GuildId = base.GuildId;
    guild->GuildName = base.Name;
    guild->CrestData = base.CrestData;
    return guild;
}

Ref<RankData> ToRank(const Networking::SocialRankHistory& social)
{
    auto rank = New<RankData>();
    rank->RankId = social.RankId;
    rank->Trophies = social.Trophies;
    return rank;
}

std::vector<Ref<ClassicRankedSeasonHistoryData>> MapSocialRankedSeasonsHistory(const SocialProfileData& profile)
{
    std::vector<Ref<ClassicRankedSeasonHistoryData>> seasons;
    for (const auto& achievement : profile.RanksAchievements)
    {
        if (!achievement || !achievement->LastRank || !achievement->HighestRank)
            continue;

        auto& season = *seasons.emplace_back(New<ClassicRankedSeasonHistoryData>());
        season.SeasonId = achievement->SeasonId;
        season.HighestLocalMythicLeaderboardsPosition = achievement->HighestLocalLeaderboardPosition;
        season.LastGlobalMythicLeaderboardsPosition = achievement->LastGlobalMythicLeaderboardPosition;
        season.HighestRank = ToRank(*achievement->HighestRank);
        season.LastRank = ToRank(*achievement->LastRank);
    }
    return seasons;
}

void AddStatistics(GeneralStatisticsData& sum, const Networking::SocialGameModeStatistics& added)
{
    sum.BattlesPlayed += added.BattlesPlayed;
    sum.BattlesWon += added.BattlesWon;
    sum.TournamentsPlayed += added.TournamentsPlayed;
}

// The social server calls a game mode a season. If it sends two entries for one mode, the first one is used.
void MapSocialStatistics(const SocialProfileData& profile, PlayerProfileData& card)
{
    card.GlobalStatistics = New<GeneralStatisticsData>();
    for (const auto& social : profile.GameModeStatistics)
    {
        if (!social || card.GameModeStatistics.Contains(social->SeasonId))
            continue;

        const auto mode = New<GameModeStatisticsData>();
        mode->GeneralStatistics = New<GeneralStatisticsData>();
        AddStatistics(*mode->GeneralStatistics, *social);
        AddStatistics(*card.GlobalStatistics, *social);
        card.GameModeStatistics.Add(social->SeasonId, mode);
    }
}

}

PlayerProfileData MapPlayerDataToSocialProfileData(const PlayerUserData& player, const Config::Catalogs& catalogs,
    const std::string& socialId, const Networking::GuildPlayerMembershipInfo* membership)
{
    const Ref<RankData> rank = player.RankedMode->ClassicRank;
    const auto& seasons = player.RankedMode->ClassicRankedSeasonsHistory;
    return {
        .SocialId = socialId,
        .Name = player.User->Name,
        .CountryCode = player.User->FlagShortCode,
        .AppVersion = Host::BuildSettings::Current().version,
        .AvatarId = GetEquippedAvatarId(player),
        .FrameId = GetEquippedAvatarFrameId(player),
        .Trophies = rank ? rank->Trophies : 0,
        .PrestigePoints = GetPrestigePoints(player, catalogs),
        .Formations = ToFormations(player.ArmyDecks()->Decks),
        .ClassicRankedSeasonsHistory = {seasons.begin(), seasons.end()},
        .GlobalStatistics = player.Statistics->GlobalStatistics,
        .GameModeStatistics = player.Statistics->GameModeStatistics,
        .UnlockedHeroCount = CountOwned(catalogs.HeroesCatalog, player, IsHeroObtained),
        .UnlockedArtifactCount = CountOwned(catalogs.ArtifactsCatalog, player, WasArtifactClaimed),
        .UnlockedChampionsCount = CountOwned(catalogs.ChampionsCatalog, player, IsChampionObtained),
        .MostUsedChampion = GetMostUserChampion(player),
        .MostUsedArtifact = GetMostUsedArtifact(player),
        .MostUsedHero = GetMostUsedHero(player),
        .RankId = rank ? rank->RankId : "",
        .GuildInfo = ToShortGuildInfo(membership),
    };
}

PlayerProfileData MapSocialUserDataToPlayerProfileData(
    const Networking::SocialUserData& user, const std::string& socialId)
{
    const SocialProfileData& profile = *user.ProfileData;
    const auto progress = profile.GameProgress ? profile.GameProgress : New<Networking::SocialGameProgress>();
    const auto season = profile.SeasonStatistics ? profile.SeasonStatistics : New<Networking::SocialSeasonStatistics>();
    PlayerProfileData card{
        .SocialId = socialId,
        .Name = profile.UserName,
        .CountryCode = profile.CountryFlag,
        .AppVersion = profile.AppVersion,
        .AvatarId = profile.AvatarId,
        .FrameId = profile.FrameId,
        .Trophies = profile.Trophies,
        .PrestigePoints = profile.PrestigePoints,
        .Formations = ToFormations(profile.Formations),
        .ClassicRankedSeasonsHistory = MapSocialRankedSeasonsHistory(profile),
        .UnlockedHeroCount = progress->UnlockedVizodiz,
        .UnlockedArtifactCount = progress->UnlockedArtifacts,
        .UnlockedChampionsCount = progress->UnlockedChampions,
        .MostUsedChampion = season->TopChampion,
        .MostUsedArtifact = season->TopArtifact,
        .MostUsedHero = season->TopLegend,
        .RankId = profile.RankId,
        .GuildInfo = user.SocialData->GuildInfo,
    };
    MapSocialStatistics(profile, card);
    card.GlobalStatistics->ChampionsKilled = progress->TotalChampionsDefeated;
    card.GlobalStatistics->HeroesKilled = progress->TotalVizodizDefeated;
    return card;
}

std::string GetMostUserChampion(const PlayerUserData& player)
{
    return MostUsed(player.ChampionStatistics, &ChampionStatisticsData::NumberOfBattles);
}

std::string GetMostUsedHero(const PlayerUserData& player)
{
    return MostUsed(player.HeroStatistics, &ChampionStatisticsData::NumberOfBattles);
}

std::string GetMostUsedArtifact(const PlayerUserData& player)
{
    return MostUsed(player.Statistics->ArtifactStatistics, &ArtifactStatisticsData::ClaimedCount);
}

}
