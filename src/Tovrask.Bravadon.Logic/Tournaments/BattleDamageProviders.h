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
    std::map<int, int> AliveChampionsDamage; // Of the winner: a point each.
};

// Tells how much health a lost battle costs the loser's hero.
class IBattleDamageProvider
{
public:
    virtual ~IBattleDamageProvider() = default;

    virtual Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const = 0;
};

// The later the battle and the more champions survived, the more. Artifacts of both sides change it.
class ClassicBattleDamageProvider : public IBattleDamageProvider
{
public:
    explicit ClassicBattleDamageProvider(const Config::ArtifactsCatalog& artifacts) : artifacts(artifacts) {}

    Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const override;

private:
    const Config::ArtifactsCatalog& artifacts;
};

// All that is left.
class SingleBattleBattleDamageProvider : public IBattleDamageProvider
{
public:
    Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const override;
};

// One of so many lives.
class LivesBattleDamageProvider : public IBattleDamageProvider
{
public:
    explicit LivesBattleDamageProvider(int numberOfLives) : numberOfLives(numberOfLives) {}

    Data::RoundDamageData GetBattleDamage(const BattleDamageProviderParameters& battleOutcome) const override;

private:
    const int numberOfLives;
};

// Opponents fall at once; the player loses as somebody else says.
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

void DamageHero(Data::HeroData& hero, float damage); // No more than it has.

struct TournamentOpponentMatchResult
{
    std::string PlayerId; // Of an opponent.
    float Damage = 0;     // To its hero; winners take none.
};

// In the current tournament, after a battle and before the round advances. An opponent keeps its damage in later
// rounds.
void ApplyDamageToOpponents(
    const Data::PlayerUserData& player, const std::vector<TournamentOpponentMatchResult>& matchResults);
void ApplyDamageForPlayerMatch(const Data::PlayerUserData& player, bool playerWon, float damage);

}
