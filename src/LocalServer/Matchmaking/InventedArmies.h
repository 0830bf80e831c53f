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

// Simulates an invented player in a tournament: chooses champions that go together, places them on suitable tiles, and
// takes the rewards of the rounds.
class InventedArmies
{
public:
    struct Rules
    {
        const Tovrask::Bravadon::Config::Catalogs& catalogs;
        const Tovrask::Bravadon::Simulation::BoardSpecification& board;
        Tovrask::Bravadon::Logic::BattleRewardList rewards;
        std::function<float(const std::string& championId)> powerPerLevel;
        std::vector<std::string> leagues; // Everything that these leagues unlock may be used.
        int armySize = 0;
        int levelOfAll = 0;                 // the fixed level of all champions; if 0, their levels depend on Strength
        std::vector<std::string> lent = {}; // the only heroes and champions that may be chosen; empty for no limit
    };

    struct Strength
    {
        float championPower = 1; // the power of each champion, in levels of a common champion
        int heroLevel = 1;
        double skill = 0; // from 0 to 1: how well synergies and artifacts are chosen
    };

    InventedArmies(Rules rules, Tovrask::FixedPoint::Random& random);

    // Returns one battle for each round, starting with round 1.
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
