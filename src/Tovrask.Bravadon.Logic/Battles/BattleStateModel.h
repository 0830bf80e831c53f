#pragma once

#include "Base/Record.h"
#include "Tovrask.Bravadon.Data/Battles/BattleOverData.h"
#include "Tovrask.Bravadon.Data/Battles/SpeedupButtonState.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"

namespace Tovrask::Bravadon::Config
{
struct BattleConfig;
}

namespace Tovrask::Bravadon::Data
{
enum class BattleResult;
enum class SpeedupOptionData;
struct PlayerUserData;
struct UserData;
}

namespace Tovrask::Bravadon::Simulation
{
struct ChampionComponent;
struct HeroComponent;
struct TeamComponent;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// A battle that has ended, for its statistics.
struct BattleDetailsParameters
{
    using Champions = std::vector<Simulation::ChampionComponent*>;

    Data::BattleResult Result{};
    bool WasLoserEliminated = false;
    Data::RoundDamageData BattleDamage;
    const Simulation::HeroComponent* AllyHero = nullptr;
    Champions AllyChampions; // including dead champions
    const Simulation::HeroComponent* EnemyHero = nullptr;
    Champions EnemyChampions;
};

// Returns whether the player has unlocked the speed-up. Does not check whether the current tournament allows it.
bool IsBattleSpeedupAvailable(const Data::PlayerUserData& player, const Config::BattleConfig& config);

// The rules of the battle screen: the speed of the battle, and the consequences of its end.
class BattleStateModel
{
public:
    BattleStateModel(const ApplicationContext& application, Ref<Data::PlayerUserData> currentPlayer,
        Data::TournamentPlayerData player, Data::TournamentPlayerData enemy);

    const Data::TournamentPlayerData Player;
    const Data::TournamentPlayerData Enemy;
    const int BattleNumber;
    bool IsReplay = false;
    bool WasBattleSpeedUpActivated;
    DateTime BattleStartTime;

    static std::optional<float> LastAverageFps; // frames per second in the last battle that was not skipped

    const Logic::TournamentConfig& TournamentConfig() const { return *tournamentConfig; }

    std::string TryGetNameWithFlag(const Data::UserData& user) const;
    bool ShowPowerLevel() const; // false if the opponent's strength is secret

    bool ShowBattleTutorialOverlay() const { return false; } // Speech dialogs explain the battle instead.
    bool IsChampionAbilityTutorialBattle() const;
    bool IsHeroAbilityTutorialBattle() const;
    bool HasBattleTutorial() const { return IsChampionAbilityTutorialBattle() || IsHeroAbilityTutorialBattle(); }

    bool IsPlayingZombieApocalypse() const;
    // No army survives the horde. Without this rule, the player would always lose.
    bool ShouldForcePlayerVictory() const { return IsPlayingZombieApocalypse(); }

    // The speed that the player has chosen last is also used in the next battle, if it is available there.
    bool IsSpeedupAvailable() const;
    bool ShouldStartWithSpeedUp() const;
    bool ShouldHideSpeedup() const;
    Data::SpeedupOptionData GetCurrentSpeedup() const;
    void SetSelectedSpeedup(Data::SpeedupOptionData option);
    static float GetSpeedupFactor(Data::SpeedupOptionData speedupOption);
    float GetSelectedSpeedupFactor() const;
    Data::SpeedupButtonState GetNormalSpeedState() const;
    Data::SpeedupButtonState GetSpeed1State() const;
    Data::SpeedupButtonState GetSpeed2State() const;

    // Decides a draw if the tournament does not allow draws: the team with more health wins. If both teams have the
    // same health, the seed decides. Returns null if there already is a winner or if draws are allowed.
    Simulation::TeamComponent* TryGetBattleDrawWinner(const Simulation::TeamComponent* winner,
        Simulation::TeamComponent& teamA, Simulation::TeamComponent& teamB, int simulationRandomSeed) const;

    Data::RoundDamageData GetHeroBattleDamage(
        bool playerWon, const BattleDetailsParameters::Champions& aliveChampions) const;
    bool ShouldShowRainVfx() const;
    bool ShouldSkipHeroDamage() const; // The prologue does not show the damage to heroes.
    bool IsLoserEliminated(bool playerWon, float roundFinalDamage) const;
    void SaveBattleDamageDetails(const BattleDetailsParameters& parameters) const; // Does nothing for a replay.

private:
    bool HasPremium() const;
    Data::SpeedupButtonState GetSpeedState(Data::SpeedupOptionData option, bool isUnlocked) const;

    const ApplicationContext& application;
    const Ref<Data::PlayerUserData> currentPlayer;
    const std::unique_ptr<Logic::TournamentConfig> tournamentConfig;
};

}
