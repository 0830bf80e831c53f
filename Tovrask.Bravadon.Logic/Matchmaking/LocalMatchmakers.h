#pragma once

#include "Tovrask.Bravadon.Logic/Battles/BattleRewardList.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/IMatchmaker.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct ChampionCatalogEntry;
struct HeroCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
struct BattleData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{
// Makes up opponents who are about as strong as the player, of what the player's leagues have unlocked.
class LocalMatchmaker : public IMatchmaker, public TaskOwner
{
public:
    LocalMatchmaker(
        const Data::PlayerUserData& player, const Config::Catalogs& catalogs, BattleRewardList battleRewards);
    ~LocalMatchmaker() override { EndTasks(); }

    Task<MatchmakingResult> Matchmake(MatchmakingParameters parameters) override; // Takes a moment, as searching does.
    void Cancel() override { cancellation.Cancel(); }

protected:
    using Battles = List<Ref<Data::BattleData>>;

    virtual int NumberOfOpponents() const = 0;
    virtual Ref<Data::TournamentOpponentData> GenerateOpponent(const MatchmakingParameters& parameters, int number) = 0;

    Ref<Data::TournamentOpponentData> MakeOpponent(Battles battles);
    Ref<Data::ArmyData> MakeArmy(int heroLevel);       // Of one of the heroes, without champions.
    void WinArtifact(Data::ArmyData& army, int round); // If the round gives one.

    // Until the army is full. Their levels above the first come out of the budget: about as many for each, or at
    // random.
    void AddChampions(Data::ArmyData& army, int levelBudget, bool shareEvenly);

    const Data::PlayerUserData& player;
    const Config::Catalogs& catalogs;
    FixedPoint::Random random;

private:
    const BattleRewardList battleRewards;
    const std::vector<std::string> leagues; // Unlocked ones.
    const std::vector<const Config::ChampionCatalogEntry*> champions;
    const std::vector<const Config::HeroCatalogEntry*> heroes;
    CancellationSource cancellation;
};

// Each opponent has an army for every round, which grows as the player's does.
class ClassicLocalMatchmaker : public LocalMatchmaker
{
public:
    ClassicLocalMatchmaker(const Data::PlayerUserData& player, const Config::Catalogs& catalogs,
        BattleRewardList battleRewards, bool isRanked)
        : LocalMatchmaker(player, catalogs, std::move(battleRewards)), isRanked(isRanked)
    {
    }

protected:
    int NumberOfOpponents() const override { return 7; }
    Ref<Data::TournamentOpponentData> GenerateOpponent(const MatchmakingParameters& parameters, int number) override;

private:
    Ref<Data::BattleData> GenerateNextBattle(const Data::BattleData& previous, int& heroLevelUpRound);
    int GetLevelBudget(const Data::ArmyData& army) const;

    const bool isRanked;
};

// One opponent for each round, stronger and stronger.
class GauntletLocalMatchmaker : public LocalMatchmaker
{
public:
    using LocalMatchmaker::LocalMatchmaker;

protected:
    int NumberOfOpponents() const override { return 10; }
    Ref<Data::TournamentOpponentData> GenerateOpponent(const MatchmakingParameters& parameters, int number) override;
};
}
