#include "Tovrask.Bravadon.Analytics/Schema/ProfileRecords.h"

namespace Tovrask::Bravadon::Analytics::Schema
{

RECORD(TooltipData, BattleData,
    FIELD(Position, "pos"),
    FIELD(Amount, "amount"),
    FIELD(ScreenSource, "screenSource"),
    FIELD(PlayerSource, "playerSource"),
    FIELD(Slots, "slots"),
    FIELD(LeagueId, "leagueId"))

RECORD(HeroScreenData, Record,
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(RoundId, "roundId"),
    FIELD(HerosInfo, "herosInfo"))

RECORD(HeroInfo, Record,
    FIELD(HeroId, "heroId"),
    FIELD(HeroLevel, "heroLevel"),
    FIELD(HeroDuplicates, "heroDuplicates"),
    FIELD(UpgradeAvailable, "upgradeAvailable"),
    FIELD(UpgradePossible, "upgradePossible"),
    FIELD(HeroUpgrades, "heroUpgrades"))

RECORD(HeroChangeData, Record,
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(RoundId, "roundId"),
    FIELD(CurrentHeroStats, "currentHeroStats"),
    FIELD(PreviousHeroStats, "previousHeroStats"))

RECORD(HeroStatsData, Record,
    FIELD(Level, "level"),
    FIELD(HeroHealth, "HP"),
    FIELD(Units, "units"))

RECORD(ChampionScreenData, Record,
    FIELD(Level, "level"),
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(RoundId, "roundId"),
    FIELD(UpgradeCurr, "upgradeCurr"),
    FIELD(Duplicates, "duplicates"))

RECORD(ChampionFavoriteStateData, Record,
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(RoundId, "roundId"))

RECORD(FormationsData, Record,
    FIELD(Formations, "formations"))

RECORD(FormationSlotData, Record,
    FIELD(SlotId, "slotId"),
    FIELD(Champions, "champions"))

RECORD(FormationSlotChampionData, Record,
    FIELD(Id, "id"),
    FIELD(Level, "level"),
    FIELD(X, "x"),
    FIELD(Y, "y"))

RECORD(ChampionFilterEnableData, Record,
    FIELD(OriginType, "originType"),
    FIELD(ClassType, "classType"))

RECORD(ChampionFilterUsageData, Record,
    FIELD(Filters, "filters"))

RECORD(FilterUsageDataEntry, Record,
    FIELD(Id, "id"),
    FIELD(Type, "type"))

RECORD(LeagueMapRewardsData, Record,
    FIELD(ClaimedRewards, "claimedRewards"),
    FIELD(WaitingClaimedReward, "waitingClaimedReward"))

RECORD(LeagueMapRewardData, Record,
    FIELD(Id, "id"),
    FIELD(A, "a"),
    FIELD(PA, "pA"))

RECORD(RankProgressData, Record,
    FIELD(PreviousRank, "previousRank"),
    FIELD(Season, "season"),
    FIELD(ThresholdNext, "thresholdNext"))

RECORD(RankedSeasonStartBqData, Record,
    FIELD(SeasonStart, "seasonStart"),
    FIELD(SeasonLength, "seasonLength"))

RECORD(RankedSeasonEndEventData, Record,
    FIELD(NextRank, "nextRank"))

RECORD(RankedSeasonEndRewardEventData, Record,
    FIELD(RankedStats, "rankedStats"),
    FIELD(Rewards, "rewards"))

RECORD(TournamentStatsData, Record,
    FIELD(TN, "tN"),
    FIELD(BN, "bN"),
    FIELD(Wins, "wins"))

RECORD(RewardData, Record,
    FIELD(Type, "type"),
    FIELD(ItemId, "itemId"),
    FIELD(Amount, "amount"))

RECORD(PlayerProfileScreenEnterEventData, Record,
    FIELD(BadgeStatus, "badgeStatus"),
    FIELD(CasualStats, "casualStats"),
    FIELD(RankedStats, "rankedStats"),
    FIELD(ProgressStats, "progressStats"),
    FIELD(Favourites, "favourites"),
    FIELD(ProfileData, "profileData"),
    FIELD(RankData, "rankData"),
    FIELD(AvatarData, "avatarData"))

RECORD(PlayerProfileScreenExitEventData, Record,
    FIELD(RanksTabActions, "ranksTabActions"),
    FIELD(ProfileTabActions, "profileTabActions"))

RECORD(PlayerProfileProfileEventData, Record,
    FIELD(Name, "name"),
    FIELD(Avatar, "avatar"),
    FIELD(Frame, "frame"))

RECORD(PlayerProfileProfileChangeEventData, Record,
    FIELD(OldProfile, "oldProfile"),
    FIELD(NewProfile, "newProfile"))

RECORD(PlayerProfileClassicCasualEventData, Record,
    FIELD(TN, "tN"),
    FIELD(BN, "bN"),
    FIELD(WR, "wR"),
    FIELD(WN, "wN"))

RECORD(PlayerProfileClassicRankedEventData, Record,
    FIELD(MaxRank, "maxRank"),
    FIELD(PrevSeasonStats, "prevSeasonStats"),
    FIELD(Unlocked, "unlocked"))

RECORD(PlayerProfileSeasonHistoryEventData, Record,
    FIELD(Season, "season"),
    FIELD(Rank, "rank"))

RECORD(PlayerProfileSeasonEventData, Record,
    FIELD(Rank, "rank"),
    FIELD(RankPoints, "rankPoints"),
    FIELD(Season, "season"),
    FIELD(DaysLeft, "daysLeft"))

RECORD(PlayerProfileGameProgressEventData, Record,
    FIELD(HeroesN, "vizodizN"),
    FIELD(ChampionsN, "championsN"),
    FIELD(ArtifactsN, "artifactsN"),
    FIELD(ChampionsDefeated, "championsDefeated"),
    FIELD(HeroesDefeated, "vizodizDefeated"))

RECORD(PlayerProfileMostUsedEventData, Record,
    FIELD(Legend, "legend"),
    FIELD(Champion, "champion"),
    FIELD(Artifact, "artifact"))

RECORD(PlayerProfileAvatarEventData, Record,
    FIELD(Avatars, "avatars"),
    FIELD(Frames, "frames"))

RECORD(PlayerProfileAvatarEntryEventData, Record,
    FIELD(Id, "id"),
    FIELD(New, "new"))

RECORD(PlayerProfileFrameEntryEventData, Record,
    FIELD(Id, "id"),
    FIELD(New, "new"))

RECORD(LeaderboardShowEventData, Record,
    FIELD(RankingPoints, "rankingPoints"),
    FIELD(TournamentNumber, "tournamentNumber"),
    FIELD(IsActiveSeason, "isActiveSeason"),
    ALWAYS(SeasonStats, "seasonStats"),
    FIELD(TopPosition, "topPosition"))

RECORD(LeaderboardSeasonData, Record,
    FIELD(SeasonStart, "seasonStart"),
    FIELD(SeasonLength, "seasonLength"),
    FIELD(DaysLeft, "daysLeft"))

RECORD(LeaderboardPositionData, Record,
    FIELD(Global, "global"),
    FIELD(Local, "local"))

}
