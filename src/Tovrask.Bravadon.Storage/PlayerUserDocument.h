#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Storage/Armies/ArmyDecksDocument.h"
#include "Tovrask.Bravadon.Storage/Armies/ArmyDocument.h"
#include "Tovrask.Bravadon.Storage/Avatars/AvatarDocument.h"
#include "Tovrask.Bravadon.Storage/BattlePass/BattlePassDocument.h"
#include "Tovrask.Bravadon.Storage/Battles/BattleDamageDetailsDocument.h"
#include "Tovrask.Bravadon.Storage/Battles/BattleDocument.h"
#include "Tovrask.Bravadon.Storage/Characters/CharacterDocument.h"
#include "Tovrask.Bravadon.Storage/Chests/DailyChestDocument.h"
#include "Tovrask.Bravadon.Storage/Currencies/CurrencyDocument.h"
#include "Tovrask.Bravadon.Storage/DailyDeals/DailyDealDocument.h"
#include "Tovrask.Bravadon.Storage/Dungeons/DungeonEventDocument.h"
#include "Tovrask.Bravadon.Storage/Dungeons/DungeonMapDocument.h"
#include "Tovrask.Bravadon.Storage/Events/EventsDocument.h"
#include "Tovrask.Bravadon.Storage/GameModes/GameModesDocument.h"
#include "Tovrask.Bravadon.Storage/Guilds/GuildsDocument.h"
#include "Tovrask.Bravadon.Storage/Leagues/LeagueDocument.h"
#include "Tovrask.Bravadon.Storage/Matchmaking/MatchmakingDocument.h"
#include "Tovrask.Bravadon.Storage/Matchmaking/PlayerSnapshotDocument.h"
#include "Tovrask.Bravadon.Storage/News/NewsDocument.h"
#include "Tovrask.Bravadon.Storage/Notices/NoticeDocuments.h"
#include "Tovrask.Bravadon.Storage/Onboarding/OnboardingDocument.h"
#include "Tovrask.Bravadon.Storage/Quests/GameTaskDocument.h"
#include "Tovrask.Bravadon.Storage/Quests/QuestDocument.h"
#include "Tovrask.Bravadon.Storage/RankedMode/RankedModeDocument.h"
#include "Tovrask.Bravadon.Storage/RewardTrack/RewardTrackDocument.h"
#include "Tovrask.Bravadon.Storage/Settings/SettingsDocument.h"
#include "Tovrask.Bravadon.Storage/Social/SocialDocument.h"
#include "Tovrask.Bravadon.Storage/SpecialOffers/SpecialOffersStateDocument.h"
#include "Tovrask.Bravadon.Storage/Statistics/StatisticsDocument.h"
#include "Tovrask.Bravadon.Storage/TokenShop/TokenShopDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentModifierDocument.h"
#include "Tovrask.Bravadon.Storage/Tournaments/TournamentParametersDocument.h"
#include "Tovrask.Bravadon.Storage/Vault/VaultDocument.h"

namespace Tovrask::Bravadon::Data
{
enum class SpeedupOptionData;
}

namespace Tovrask::Bravadon::Storage
{

enum class TournamentTypeDocument
{
    Classic,
    Gauntlet,
    GauntletSingleOpponent,
};
ENUM_TYPE(TournamentTypeDocument)

struct UserDocument : Record
{
    std::string Name;
    std::string NameKey;
    std::string FlagShortCode;
    RECORD_TYPE
};

struct AppUsageDocument : Record
{
    std::optional<DateTime> LastActiveDay;
    std::optional<DateTime> AppInstallationDateTime;
    int ActiveDaysSinceInstall = 0;
    int ActiveDaysSinceRestore = 0;
    RECORD_TYPE
};

// The player as saved on this device. The backend keeps a copy without the LOCAL members. If an object or a list is
// missing, the object or list of a new player is used. A document without a User is loaded as a new player.
struct PlayerUserDocument : Record
{
    Ref<UserDocument> User;
    Ref<AppUsageDocument> AppUsage;
    Map<std::string, Ref<CurrencyValueDocument>> Currencies;
    Ref<Storage::LeagueDocument> LeagueDocument;
    Ref<Storage::RewardTrackDocument> RewardTrackDocument;
    Map<std::string, Ref<CharacterLevelDocument>> UnlockedChampionLevels;
    Map<std::string, Ref<CharacterDocument>> Champions;
    Map<std::string, Ref<ChampionStatisticsDocument>> ChampionStatistics;
    Map<std::string, Ref<CharacterLevelDocument>> UnlockedHeroLevels;
    Map<std::string, Ref<CharacterDocument>> Heroes;
    Map<std::string, Ref<ChampionStatisticsDocument>> HeroStatistics;
    List<Ref<AvatarDocument>> UnlockedAvatars;
    List<Ref<AvatarFrameDocument>> UnlockedAvatarFrames;
    Map<std::string, int> NumberOfChestsOpened;
    Ref<ArmyDocument> Army;
    Ref<ArmyDecksDocument> ArmyDecksRepository;
    List<Ref<TournamentDocument>> Tournaments;
    Ref<StatisticsDocument> Statistics;
    Ref<SocialDocument> Social;
    std::string TournamentTypeId;
    Ref<QuestDocument> Quests;
    Ref<SettingsDocument> Settings;
    bool IsBattleSpeedUpActive = false;
    Data::SpeedupOptionData SelectedSpeedupFactor{};
    std::optional<DateTime> LastBattleDate;
    Ref<TutorialDocument> Tutorial;
    Ref<OnboardingDocument> Onboarding;
    Ref<DailyChestDocument> DailyChest;
    std::optional<DateTime> LastDailyRewardResetTime; // Despite its name, this is the time of the next reset.
    std::optional<DateTime> NextWeeklyResetTime;
    Ref<NotificationDocument> Notifications;
    List<Ref<DailyDealDocument>> DailyDeals;
    Ref<BattlePassDocument> BattlePass; // may be null; an ended pass stays until its rewards are claimed
    Ref<NewsDocument> News;
    Ref<MatchmakingDocument> Matchmaking;
    Ref<RateThisAppDocument> RateThisApp;
    int BattleHubHintsShown = 0;
    bool HasPreRegistrationReward = false;
    std::string LastAppVersion; // the game version that saved this document; upgrades start from this version
    Ref<SpecialOffersStateDocument> SpecialOffers;
    Ref<MaintenanceDocument> Maintenance;
    Ref<ScreenStateDocument> LastScreenStateData;
    Ref<RankedModeDocument> RankedMode;
    List<std::string> UnlockedUnlockablesIdList;
    Ref<GameModesDocument> GameModesData;
    Ref<EventsDocument> Events;
    Ref<VaultDocument> Vault;
    Ref<TokenShopDocument> TokenShopData;
    bool AppliedAdjustment = false;
    List<Ref<ScheduledSpeechDocument>> SpeechDialogQueue;
    int LastNewRecruitSeen = 0; // the army size when the last new recruit was shown

    // These members were used before version 1.1.20. The upgrade reads only TutorialStep.
    int TutorialStep = 0;
    int LastMaintenanceId = 0;

    // These members were used before version 1.1.50. The upgrade reads them.
    List<std::string> SeenArtifacts;
    int NumberOfTournamentsPlayed = 0;
    TournamentTypeDocument TournamentType{};
    List<Ref<PlayerSnapshotDocument>> PlayerSnapshots;

    // These members were used before version 1.1.70. The upgrade reads them.
    Ref<RankDocument> ClassicRank;
    std::string CurrentRankedSeasonId;
    List<Ref<ClassicRankedSeasonHistoryDocument>> ClassicRankedSeasonsHistory;
    Ref<ClassicRankedLeaderboardDocument> ClassicRankedLeaderboard;
    List<Ref<RankChangeDocument>> RankChangeQueue;

    // These members were used before version 1.3.0. The upgrade reads them.
    Ref<TournamentDocument> CurrentTournament;
    Ref<BattleDamageDetailsDocument> LastBattleDamageDetails;
    Ref<ArmyDeckDocument> ArmyDecks;
    RECORD_TYPE
};

}
