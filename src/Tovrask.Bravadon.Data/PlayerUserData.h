#pragma once

#include "Base/Record.h"

namespace Tovrask::Bravadon::Data
{

enum class SpeedupOptionData;
struct AppUsageData;
struct ArmyData;
struct ArmyDeckData;
struct ArmyDecksData;
struct AvatarData;
struct AvatarFrameData;
struct BattlePassData;
struct ChampionStatisticsData;
struct CharacterData;
struct CharacterLevelData;
struct CurrencyValueData;
struct DailyChestData;
struct DailyDealData;
struct EventsData;
struct GameModesData;
struct HubReward;
struct LeagueData;
struct MaintenanceData;
struct MatchmakingData;
struct NewsData;
struct NotificationData;
struct OnboardingData;
struct QuestData;
struct RankData;
struct RankedModeData;
struct RateThisAppData;
struct RewardTrackData;
struct ScheduledSpeechData;
struct ScreenStateData;
struct SettingsData;
struct SocialData;
struct SpecialOffersStateData;
struct StatisticsData;
struct TokenShopData;
struct TournamentData;
struct TutorialData;
struct UserData;
struct VaultData;

// The problems that the checks of the backend's configuration found. They are shown to developers.
struct DebugData
{
    void AddConfigurationValidationFailMessage(std::string_view message);
    bool ShouldShowConfigurationValidationFailMessage() const { return !configurationValidationFailMessage.empty(); }
    const std::string& GetStoredConfigurationValidationFailMessage() const
    {
        return configurationValidationFailMessage;
    }
    void ClearStoredConfigurationValidationFailMessage() { configurationValidationFailMessage.clear(); }

private:
    std::string configurationValidationFailMessage;
};

// All data of the player. Models and rules change it directly. The player repository saves and loads it.
struct PlayerUserData : Record
{
    Ref<UserData> User;
    Ref<AppUsageData> AppUsage;
    Map<std::string, Ref<CurrencyValueData>> Currencies;
    Ref<LeagueData> League;
    Ref<RewardTrackData> RewardTrack;
    Map<std::string, Ref<CharacterLevelData>> UnlockedChampionLevels; // Level 0: not owned yet.
    Map<std::string, Ref<CharacterData>> Champions;
    Map<std::string, Ref<ChampionStatisticsData>> ChampionStatistics;
    Map<std::string, Ref<CharacterLevelData>> UnlockedHeroLevels; // Level 0: not owned yet.
    Map<std::string, Ref<CharacterData>> Heroes;
    Map<std::string, Ref<ChampionStatisticsData>> HeroStatistics;
    List<Ref<AvatarData>> UnlockedAvatars;
    List<Ref<AvatarFrameData>> UnlockedAvatarFrames;
    Map<std::string, int> NumberOfChestsOpened;
    Ref<ArmyData> Army; // the army on the board
    Ref<ArmyDecksData> ArmyDecksRepository;
    List<Ref<TournamentData>> Tournaments; // The last one is the current one.
    Ref<StatisticsData> Statistics;
    Ref<SocialData> Social;
    std::string SelectedTournamentTypeId; // the type of the next tournament
    Ref<QuestData> Quests;
    Ref<SettingsData> Settings;
    bool IsBattleSpeedUpActive = false;
    SpeedupOptionData SelectedSpeedupFactor{};
    std::optional<DateTime> LastBattleOrMatchmakingDate;
    Ref<TutorialData> Tutorial;
    Ref<OnboardingData> Onboarding;
    Ref<DailyChestData> DailyChest;
    std::optional<DateTime> NextDailyRewardResetTime;
    std::optional<DateTime> NextWeeklyResetTime;
    Ref<NotificationData> Notifications;
    List<Ref<DailyDealData>> DailyDeals;
    Ref<BattlePassData> BattlePass;
    Ref<NewsData> News;
    Ref<MatchmakingData> Matchmaking;
    Ref<RateThisAppData> RateThisApp;
    int BattleHubHintsShown = 0; // number of hints since the last battle began
    bool HasPreRegistrationReward = false;
    std::string LastAppVersion;
    Ref<SpecialOffersStateData> SpecialOffers;
    Ref<MaintenanceData> Maintenance;
    Ref<ScreenStateData> LastScreenStateData;
    Ref<RankedModeData> RankedMode;
    List<std::string> UnlockedUnlockablesIdList;
    Ref<Data::GameModesData> GameModesData;
    Ref<EventsData> Events;
    Ref<VaultData> Vault;
    Ref<Data::TokenShopData> TokenShopData;
    bool AppliedAdjustment = false; // true if the backend has sent a gift and the player has not been told yet
    List<Ref<ScheduledSpeechData>> SpeechDialogQueue;
    int LastNewRecruitSeen = 0; // the army size when the last new recruit was shown
    RECORD_TYPE

    // These members are not saved. They are only for this run of the game.
    bool IsTemporary = false; // If true, this player is never saved, so that the real player's save stays as it is.
    std::vector<std::shared_ptr<HubReward>> HubRewardQueue;
    std::vector<std::string> NewChampionsQueue; // champions whose cards have not been presented yet
    std::optional<int> LastTournamentPlacement;
    Data::DebugData DebugData;
    bool ShouldShowNoInternetConnectionPopup = false;
    bool IsUserDataScheduled = false; // true if the player's data must be sent to the backend

    Ref<RankData> ClassicRank() const;
    bool IsEliminated() const;
    Ref<TournamentData> CurrentTournament() const; // Null outside a tournament.
    bool IsInTournament() const { return !Tournaments.empty(); }
    bool WonLastBattle() const;
    std::string TournamentTypeId() const; // The type of the current tournament, or of the next one if none is running.
    Ref<ArmyDeckData> ArmyDecks() const;  // The selected decks.
    int NumberOfTournamentsPlayed() const;
    void SetNumberOfTournamentsPlayed(int count);

    void ScheduleSendingUserData() { IsUserDataScheduled = true; }
};

}
