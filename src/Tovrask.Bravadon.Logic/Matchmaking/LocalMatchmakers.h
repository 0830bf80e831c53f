#pragma once

#include "Tovrask.Bravadon.Logic/Matchmaking/BaseMatchmaker.h"
#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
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
struct ChampionPositionData;
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace Tovrask::Bravadon::Logic
{

// The numbers of opponents. Developers may change them.
struct LocalMatchmakingNumberOfOpponents
{
    static constexpr int ClassicDefault = 7;
    static constexpr int GauntletDefault = 10;

    static inline int Classic = ClassicDefault;
    static inline int Gauntlet = GauntletDefault;
};

// Generates opponents on the device. Their armies only use what the player's leagues have unlocked.
class LocalMatchmaker : public BaseMatchmaker
{
public:
    LocalMatchmaker(
        const Data::PlayerUserData& player, const Config::Catalogs& catalogs, BattleRewardList battleRewards);

protected:
    using Battles = List<Ref<Data::BattleData>>;

    // Waits a moment first, like a search on the server.
    Task<Opponents> MatchmakeInternal(MatchmakingParameters parameters) override;
    virtual int NumberOfOpponents() const = 0;
    virtual Ref<Data::TournamentOpponentData> GenerateOpponent(const MatchmakingParameters& parameters, int number) = 0;

    Ref<Data::TournamentOpponentData> MakeOpponent(Battles battles);
    Ref<Data::ArmyData> MakeArmy(int heroLevel);       // with a random hero and without champions
    void WinArtifact(Data::ArmyData& army, int round); // does nothing if the round gives no artifact
    void AddChampions(Data::ArmyData& army, int levelBudget, bool shareEvenly);

    const Data::PlayerUserData& player;
    const Config::Catalogs& catalogs;
    FixedPoint::Random random;

private:
    Ref<Data::ChampionPositionData> DrawFreeTile(
        const Data::ArmyData& army, const Simulation::BoardSpecification& board); // in the army's own half
    std::string DrawNewChampion(const Data::ArmyData& army); // returns the id of a champion that the army lacks
    int DrawLevels(int limit, int levelBudget);              // returns the levels above the first one

    const BattleRewardList battleRewards;
    const std::vector<std::string> leagues; // the unlocked leagues
    const std::vector<const Config::ChampionCatalogEntry*> champions;
    const std::vector<const Config::HeroCatalogEntry*> heroes;
};

// Each opponent's army grows from round to round, as the player's does.
class ClassicLocalMatchmaker : public LocalMatchmaker
{
public:
    ClassicLocalMatchmaker(const Data::PlayerUserData& player, const Config::Catalogs& catalogs,
        BattleRewardList battleRewards, bool isRanked)
        : LocalMatchmaker(player, catalogs, std::move(battleRewards)), isRanked(isRanked)
    {
    }

    std::string_view Type() const override { return isRanked ? "ClassicRankedLocal" : "ClassicLocal"; }

protected:
    int NumberOfOpponents() const override { return LocalMatchmakingNumberOfOpponents::Classic; }
    Ref<Data::TournamentOpponentData> GenerateOpponent(const MatchmakingParameters& parameters, int number) override;

private:
    Ref<Data::BattleData> GenerateNextBattle(const Data::BattleData& previous, int& heroLevelUpRound);
    int GetLevelBudget(const Data::ArmyData& army) const;
    int DrawRoundsUntilHeroLevelUp() { return random.Next(5, 10); }

    const bool isRanked;
};

// One opponent for each round, stronger and stronger.
class GauntletLocalMatchmaker : public LocalMatchmaker
{
public:
    using LocalMatchmaker::LocalMatchmaker;

    std::string_view Type() const override { return "GauntletLocal"; }

protected:
    int NumberOfOpponents() const override { return LocalMatchmakingNumberOfOpponents::Gauntlet; }
    Ref<Data::TournamentOpponentData> GenerateOpponent(const MatchmakingParameters& parameters, int number) override;
};

// Generates seven opponents from seven different guilds. Each opponent has one strong army on a large board.
class ClassicGuildLocalMatchmaker : public BaseMatchmaker
{
public:
    explicit ClassicGuildLocalMatchmaker(const Config::Catalogs& catalogs);

    std::string_view Type() const override { return "ClassicGuildLocal"; }

protected:
    Task<Opponents> MatchmakeInternal(MatchmakingParameters parameters) override;

private:
    Ref<Data::TournamentOpponentData> MakeOpponent(size_t guildIndex, Ref<Data::ArmyData> army);

    const Config::Catalogs& catalogs;
    FixedPoint::Random random;
};

}
