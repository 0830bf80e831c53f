#pragma once

#include "Base/Task.h"
#include "Tovrask.Bravadon.Data/Battles/BattleOverData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"

namespace Tovrask::Bravadon::Config
{
struct BattleStageConfig;
}

namespace Tovrask::Bravadon::Data
{
struct BattleStatisticsData;
struct TournamentFinishData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class SocialFriendsProvider;
struct TournamentOpponentMatchResult;

enum class BattleOverNextState
{
    Leaderboard,
    TournamentRewards,
    FinishTournament,
    Tournament, // The next stage of the prologue.
};

struct BattleOverStateModelParams
{
    Data::TournamentPlayerData Player;
    Data::TournamentPlayerData Enemy;
    Data::BattleOverData BattleOverData;
    DateTime BattleStartTime;
    bool IsReplay = false; // If true, the battle does not count.
};

// What the screen after a battle shows, and what the battle means for the tournament.
class BattleOverStateModel : public TaskOwner
{
public:
    BattleOverStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        BattleOverStateModelParams parameters);
    ~BattleOverStateModel() { EndTasks(); }

    Event<const Data::TournamentFinishData&> OnTournamentRoundFinished;
    Event<const Data::TournamentPlayerData&> OnFriendRequestSent;
    Event<>& OnSocialMessageHandlerConnectionLost() const;

    const Data::BattleOverData BattleOverData;
    const bool IsReplay;

    // The loser's army is a copy, in which the hero has already taken the damage of the battle.
    Data::TournamentPlayerData Player;
    Data::TournamentPlayerData Enemy;

    const int BattleNumber; // For a replay, BattleNumber and RoundNumber are 0.
    const int RoundNumber;
    Data::BattleResult BattleResult() const;
    std::string BriefStatisticsText() const; // such as "You won the battle!"
    float GetTotalChampionsDamage() const;
    std::string TryGetNameWithFlag(const Data::UserData& user) const;
    bool ShowMoreStatsButton() const;
    std::optional<TimeSpan> TimeToLeave() const; // If another player is waiting, the screen closes after this time.

    bool IsCampaignStage() const;
    bool ShouldShowPlayersPanels() const { return !IsCampaignStage(); }
    bool IsLastPrologueState() const;
    const Config::BattleStageConfig* GetCurrentStateConfig() const; // Null outside the prologue.

    bool IsDailyChestEnabled() const;
    int DailyChestPoints() const { return static_cast<int>(BattleResult()) + 1; }

    bool IsAddFriendEnabled() const;
    bool ShouldActivateAddFriendButton() const; // true if the opponent has not received a friend request yet
    bool PlayerHasOpenFriendSlots() const;
    bool TryAddFriend();

    const Logic::TournamentConfig& TournamentConfig() const { return *tournamentConfig; }

    // Simulates the battles of the other opponents. Then it applies the damage to all heroes and starts the next round.
    // Must be called only once.
    Task<> FinishTournamentRoundAsync();
    void FinishTournamentRound(const std::vector<TournamentOpponentMatchResult>& opponentMatchResults);
    BattleOverNextState GetNextState() const;

    // What the screen has already shown.
    bool ActivatedBattleDetails = false;
    bool ActivatedDailyChests = false;
    // Raised right before the player is saved, so that rewards are stored together with the victory.
    Event<> OnStageWon;
    bool ShouldGiveStageRewards = false;
    bool AdvancedToNextState = false;

private:
    void ApplyDamageForPlayerMatchVisually();
    Data::TournamentData& CurrentTournament() const;
    const Config::BattleStageConfig* GetNextStage() const; // null outside the prologue, and after its last stage
    void ApplyBattleResults(const std::vector<TournamentOpponentMatchResult>& opponentMatchResults);
    void CountPrologueStage();
    void FindNextOpponent();
    void TakeStaminaFromChampions();
    void SetDungeonRelatedData();
    void CleanupPlayerArmy();
    Data::TournamentFinishData GetTournamentFinishData() const;
    SocialFriendsProvider& Friends() const;

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const std::unique_ptr<Logic::TournamentConfig> tournamentConfig;
    const Ref<Data::BattleStatisticsData> battleStatistics;
};

}
