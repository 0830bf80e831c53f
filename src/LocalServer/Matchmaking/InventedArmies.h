#pragma once

#include "Tovrask.Bravadon.Logic/Rewards/BattleRewardList.h"
#include "Tovrask.Bravadon.Networking/Schema/BravadonSnapshotSchema.h"
#include "Tovrask.FixedPoint/Random.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct ChampionCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Simulation
{
struct BoardSpecification;
}

namespace LocalServer
{

// Plays the part of an invented player in a tournament: chooses champions that go together, puts them where they like
// to stand, and takes the rewards of the rounds.
class InventedArmies
{
public:
    struct Rules
    {
        const Tovrask::Bravadon::Config::Catalogs& catalogs;
        const Tovrask::Bravadon::Simulation::BoardSpecification& board;
        Tovrask::Bravadon::Logic::BattleRewardList rewards;
        std::function<float(const std::string& championId)> powerPerLevel;
        std::vector<std::string> leagues; // What they unlock may be used.
        int armySize = 0;
        int levelOfAll = 0; // Where all champions have the same, which then stays. 0: as strong as is asked for.
        std::vector<std::string> lent = {}; // Only these heroes and champions may be chosen. Empty: all of the leagues.
    };

    struct Strength
    {
        float championPower = 1; // Of each, in levels of a common champion.
        int heroLevel = 1;
        double skill = 0; // From 0 to 1: how much thought goes into synergies and artifacts.
    };

    InventedArmies(Rules rules, Tovrask::FixedPoint::Random& random);

    // One battle for each round from 1.
    Base::List<Base::Ref<Tovrask::Bravadon::Networking::BattleSchema>> Play(const Strength& strength, int rounds);

private:
    using Team = std::vector<const Tovrask::Bravadon::Config::ChampionCatalogEntry*>;

    Base::Ref<Tovrask::Bravadon::Data::ArmyData> MakeArmy(const Strength& strength);
    bool MayChoose(const std::string& characterId) const;
    Team ChooseTeam(double skill);
    void TakeReward(Tovrask::Bravadon::Data::ArmyData& army, int round, double skill);
    void TakeArtifact(Tovrask::Bravadon::Data::ArmyData& army, int round, double skill);

    const Rules rules;
    Tovrask::FixedPoint::Random& random;
};

}
