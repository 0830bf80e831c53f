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
}

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;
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
    bool IsReplay = false; // A replay changes nothing of the player.
};

// What the screen after a battle shows, and what the battle means for the tournament.
class BattleOverStateModel : public TaskOwner
{
public:
    BattleOverStateModel(ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        BattleOverStateModelParams parameters);
    ~BattleOverStateModel() { EndTasks(); }

    const Data::BattleOverData BattleOverData;

    // The loser is a copy whose hero has taken the battle's damage.
    Data::TournamentPlayerData Player;
    Data::TournamentPlayerData Enemy;

    const int BattleNumber; // 0 for a replay, as the round.
    const int RoundNumber;
    Data::BattleResult BattleResult() const;
    std::string BriefStatisticsText() const; // "Opponent defeated!"
    float GetTotalChampionsDamage() const;
    std::string TryGetNameWithFlag(const Data::UserData& user) const;
    bool IsCampaignStage() const;
    bool ShowMoreStatsButton() const;

    const Logic::TournamentConfig& TournamentConfig() const { return *tournamentConfig; }

    // The other opponents fight, then all heroes take their damage and the next round begins. Once.
    Task<> FinishTournamentRoundAsync();
    void FinishTournamentRound(const std::vector<TournamentOpponentMatchResult>& opponentMatchResults);
    BattleOverNextState GetNextState() const;

    // How far the screen has come.
    bool ActivatedBattleDetails = false;
    bool AdvancedToNextState = false;

private:
    void ApplyDamageForPlayerMatchVisually();
    Data::TournamentData& CurrentTournament() const;
    bool IsPrologueTournament() const;
    const Config::BattleStageConfig* GetNextStage() const; // Null outside the prologue, and behind its last stage.
    void CountPrologueStage();
    void FindNextOpponent();
    void TakeStaminaFromChampions();
    void CleanupPlayerArmy();

    ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const std::unique_ptr<Logic::TournamentConfig> tournamentConfig;
    const bool isReplay;
    const Ref<Data::BattleStatisticsData> battleStatistics;
};
}
