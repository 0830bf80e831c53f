#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Analytics/Schema/BattleRecords.h"
#include "Tovrask.Bravadon.Analytics/Schema/ShopRecords.h"

// The data of analytics events about the collection, leagues, ranks and profiles.
namespace Tovrask::Bravadon::Analytics::Schema
{

struct FilterUsageDataEntry;
struct FormationSlotChampionData;
struct FormationSlotData;
struct HeroInfo;
struct HeroStatsData;
struct LeaderboardPositionData;
struct LeaderboardSeasonData;
struct LeagueMapRewardData;
struct PlayerProfileAvatarEntryEventData;
struct PlayerProfileAvatarEventData;
struct PlayerProfileClassicCasualEventData;
struct PlayerProfileClassicRankedEventData;
struct PlayerProfileFrameEntryEventData;
struct PlayerProfileGameProgressEventData;
struct PlayerProfileMostUsedEventData;
struct PlayerProfileProfileEventData;
struct PlayerProfileSeasonEventData;
struct PlayerProfileSeasonHistoryEventData;
struct RewardData;
struct TournamentStatsData;

struct TooltipData : BattleData
{
    int Position = 0;
    int Amount = 0;
    std::string ScreenSource;
    std::string PlayerSource;
    std::string Slots;
    std::string LeagueId;
    RECORD_TYPE
};

struct HeroScreenData : Record
{
    std::optional<int> TournamentNumber;
    std::optional<int> RoundId;
    List<Ref<HeroInfo>> HerosInfo;
    RECORD_TYPE
};

struct HeroInfo : Record
{
    std::string HeroId;
    int HeroLevel = 0;
    int HeroDuplicates = 0;
    int UpgradeAvailable = 0;
    int UpgradePossible = 0;
    std::optional<int> HeroUpgrades;
    RECORD_TYPE
};

struct HeroChangeData : Record
{
    std::optional<int> TournamentNumber;
    std::optional<int> RoundId;
    Ref<HeroStatsData> CurrentHeroStats;
    Ref<HeroStatsData> PreviousHeroStats;
    RECORD_TYPE
};

struct HeroStatsData : Record
{
    int Level = 0;
    float HeroHealth = 0;
    int Units = 0;
    RECORD_TYPE
};

struct ChampionScreenData : Record
{
    std::optional<int> Level;
    std::optional<int> TournamentNumber;
    std::optional<int> RoundId;
    List<int> UpgradeCurr;
    List<int> Duplicates;
    RECORD_TYPE
};

struct ChampionFavoriteStateData : Record
{
    std::optional<int> TournamentNumber;
    std::optional<int> RoundId;
    RECORD_TYPE
};

struct FormationsData : Record
{
    List<Ref<FormationSlotData>> Formations;
    RECORD_TYPE
};

struct FormationSlotData : Record
{
    int SlotId = 0;
    List<Ref<FormationSlotChampionData>> Champions;
    RECORD_TYPE
};

struct FormationSlotChampionData : Record
{
    std::string Id;
    int Level = 0;
    int X = 0;
    int Y = 0;
    RECORD_TYPE
};

struct ChampionFilterEnableData : Record
{
    List<std::string> OriginType;
    List<std::string> ClassType;
    RECORD_TYPE
};

struct ChampionFilterUsageData : Record
{
    List<Ref<FilterUsageDataEntry>> Filters;
    RECORD_TYPE
};

struct FilterUsageDataEntry : Record
{
    std::string Id;
    std::string Type;
    RECORD_TYPE
};

struct LeagueMapRewardsData : Record
{
    List<Ref<LeagueMapRewardData>> ClaimedRewards;
    List<Ref<LeagueMapRewardData>> WaitingClaimedReward;
    RECORD_TYPE
};

struct LeagueMapRewardData : Record
{
    std::string Id;
    int A = 0;
    int PA = 0;
    RECORD_TYPE
};

struct RankProgressData : Record
{
    std::string PreviousRank;
    std::string Season;
    std::optional<int> ThresholdNext;
    RECORD_TYPE
};

struct RankedSeasonStartBqData : Record
{
    DateTime SeasonStart;
    std::string SeasonLength;
    RECORD_TYPE
};

struct RankedSeasonEndEventData : Record
{
    std::optional<std::string> NextRank = ""; // sent as an empty text if there is none
    RECORD_TYPE
};

struct RankedSeasonEndRewardEventData : Record
{
    Ref<TournamentStatsData> RankedStats;
    List<Ref<RewardData>> Rewards;
    RECORD_TYPE
};

struct TournamentStatsData : Record
{
    int TN = 0;
    int BN = 0;
    int Wins = 0;
    RECORD_TYPE
};

struct RewardData : Record
{
    RewardAnalyticsType Type{};
    std::string ItemId;
    int Amount = 0;
    RECORD_TYPE
};

struct PlayerProfileScreenEnterEventData : Record
{
    std::string BadgeStatus;
    Ref<PlayerProfileClassicCasualEventData> CasualStats;
    Ref<PlayerProfileClassicRankedEventData> RankedStats;
    Ref<PlayerProfileGameProgressEventData> ProgressStats;
    Ref<PlayerProfileMostUsedEventData> Favourites;
    Ref<PlayerProfileProfileEventData> ProfileData;
    Ref<PlayerProfileSeasonEventData> RankData;
    Ref<PlayerProfileAvatarEventData> AvatarData;
    RECORD_TYPE
};

struct PlayerProfileScreenExitEventData : Record
{
    List<std::string> RanksTabActions;
    List<std::string> ProfileTabActions;
    RECORD_TYPE
};

struct PlayerProfileProfileEventData : Record
{
    std::string Name;
    std::string Avatar;
    std::string Frame;
    RECORD_TYPE
};

struct PlayerProfileProfileChangeEventData : Record
{
    Ref<PlayerProfileProfileEventData> OldProfile;
    Ref<PlayerProfileProfileEventData> NewProfile;
    RECORD_TYPE
};

struct PlayerProfileClassicCasualEventData : Record
{
    int TN = 0;
    int BN = 0;
    int WR = 0;
    int WN = 0;
    RECORD_TYPE
};

struct PlayerProfileClassicRankedEventData : Record
{
    std::string MaxRank;
    List<Ref<PlayerProfileSeasonHistoryEventData>> PrevSeasonStats;
    int Unlocked = 0;
    RECORD_TYPE
};

struct PlayerProfileSeasonHistoryEventData : Record
{
    std::string Season;
    std::string Rank;
    RECORD_TYPE
};

struct PlayerProfileSeasonEventData : Record
{
    std::string Rank;
    int RankPoints = 0;
    std::string Season;
    int DaysLeft = 0;
    RECORD_TYPE
};

struct PlayerProfileGameProgressEventData : Record
{
    int HeroesN = 0;
    int ChampionsN = 0;
    int ArtifactsN = 0;
    int ChampionsDefeated = 0;
    int HeroesDefeated = 0;
    RECORD_TYPE
};

struct PlayerProfileMostUsedEventData : Record
{
    std::string Legend;
    std::string Champion;
    std::string Artifact;
    RECORD_TYPE
};

struct PlayerProfileAvatarEventData : Record
{
    List<Ref<PlayerProfileAvatarEntryEventData>> Avatars;
    List<Ref<PlayerProfileFrameEntryEventData>> Frames;
    RECORD_TYPE
};

struct PlayerProfileAvatarEntryEventData : Record
{
    std::string Id;
    int New = 0;
    RECORD_TYPE
};

struct PlayerProfileFrameEntryEventData : Record
{
    std::string Id;
    int New = 0;
    RECORD_TYPE
};

struct LeaderboardShowEventData : Record
{
    int RankingPoints = 0;
    int TournamentNumber = 0;
    bool IsActiveSeason = false;
    Ref<LeaderboardSeasonData> SeasonStats;
    Ref<LeaderboardPositionData> TopPosition;
    RECORD_TYPE
};

struct LeaderboardSeasonData : Record
{
    std::optional<DateTime> SeasonStart;
    int SeasonLength = 0;
    int DaysLeft = 0;
    RECORD_TYPE
};

struct LeaderboardPositionData : Record
{
    int Global = 0;
    int Local = 0;
    RECORD_TYPE
};

}
