#pragma once

#include "Tovrask.Bravadon.Data/Battles/BattleOverData.h"

#include <memory>
#include <string>
#include <vector>

namespace Tovrask::Bravadon::Config
{
struct ArtifactsCatalog;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct HeroData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// How a battle ended.
struct BattleDamageProviderParameters
{
    int NumberOfCurrentBattle = 0;
    const Data::ArmyData& WinnerArmy;
    const Data::ArmyData& LoserArmy;
    bool PlayerWon = false;
    std::map<int, int> AliveChampionsDamage; // the winner's surviving champions, each with one point of damage
};

// Calculates how much health the loser's hero loses in a battle.
class IBattleDamageProvider
{
public:
    virtual ~IBattleDamageProvider() = default;

    virtual Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const = 0;
};

// The damage grows with the battle number and with the number of surviving champions. Artifacts of both sides change
// it.
class ClassicBattleDamageProvider : public IBattleDamageProvider
{
public:
    explicit ClassicBattleDamageProvider(const Config::ArtifactsCatalog& artifacts) : artifacts(artifacts) {}

    Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const override;

private:
    const Config::ArtifactsCatalog& artifacts;
};

// The loser's hero loses all its health.
class SingleBattleBattleDamageProvider : public IBattleDamageProvider
{
public:
    Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const override;
};

// The loser's hero loses one of its lives.
class LivesBattleDamageProvider : public IBattleDamageProvider
{
public:
    explicit LivesBattleDamageProvider(int numberOfLives) : numberOfLives(numberOfLives) {}

    Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const override;

private:
    const int numberOfLives;
};

// An opponent loses all health at once. The player's damage comes from another provider.
class GauntletBattleDamageProvider : public IBattleDamageProvider
{
public:
    explicit GauntletBattleDamageProvider(std::unique_ptr<IBattleDamageProvider> playerDamageProvider)
        : playerDamageProvider(std::move(playerDamageProvider))
    {
    }

    Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const override;

private:
    const std::unique_ptr<IBattleDamageProvider> playerDamageProvider;
};

void DamageHero(Data::HeroData& hero, float damage); // takes no more health than the hero has

struct TournamentOpponentMatchResult
{
    std::string PlayerId; // the opponent's id
    float Damage = 0;     // health that the opponent's hero loses; 0 for a winner
};

// Both functions change the current tournament. Call them after a battle, before the round advances. Opponents keep the
// damage in later rounds.
void ApplyDamageToOpponents(
    const Data::PlayerUserData& player, const std::vector<TournamentOpponentMatchResult>& matchResults);
void ApplyDamageForPlayerMatch(const Data::PlayerUserData& player, bool playerWon, float damage);

}
