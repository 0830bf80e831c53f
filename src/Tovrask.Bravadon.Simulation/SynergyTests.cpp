#include "Tovrask.Bravadon.Simulation/Data/SynergyBase.h"
#include "Tovrask.Bravadon.Simulation/Data/SynergySpecification.h"
#include "Tovrask.Bravadon.Simulation/Systems/SynergySystem.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Simulation
{

namespace
{

// Champions of two classes, guard and blade, and of two origins, ember and tide. Blades have no synergy. Guards, embers
// and tides reach their first tier with two champions and their second tier with four.
struct SynergyTest : BattleTest
{
    ClassSpecification guard, blade;
    OriginSpecification ember, tide;
    SynergyTier two, four;
    SynergySpecification guards, embers, tides;
    ChampionSpecification emberGuard = Champion(guard, ember);
    ChampionSpecification tideGuard = Champion(guard, tide);
    ChampionSpecification tideBlade = Champion(blade, tide);

    SynergyTest()
    {
        two.Requirement = 2;
        four.Requirement = 4;
        const auto setUp = [this](SynergyBase& type, const char* guid, SynergySpecification& synergy)
        {
            type.Guid = guid;
            synergy.Guid = type.Guid + "s";
            synergy.Type = &type;
            synergy.Tiers = {&two, &four};
        };
        blade.Guid = "blade";
        setUp(guard, "guard", guards);
        setUp(ember, "ember", embers);
        setUp(tide, "tide", tides);
        synergyProvider = SynergyProvider({{"guards", &guards}, {"embers", &embers}, {"tides", &tides}});
    }

    ChampionSpecification Champion(const ClassSpecification& ownClass, const OriginSpecification& origin) const
    {
        ChampionSpecification champion = knight;
        champion.ClassSpecification = &ownClass;
        champion.OriginSpecification = &origin;
        return champion;
    }

    static std::string Describe(const SynergiesData& synergies)
    {
        std::string text;
        for (const SynergyData& synergy : synergies.List)
            text += synergy.Id + ' ' + std::to_string(synergy.Count) + ':' + std::to_string(synergy.Tier) + ' ';
        return text;
    }
};

}

TEST_F(SynergyTest, CountEveryChampionOfTheArmy)
{
    SynergiesData synergies;
    synergyProvider.GetSynergiesNonAlloc({&tideBlade, &tideBlade, &tideGuard, &tideGuard, &emberGuard}, synergies);
    EXPECT_EQ(Describe(synergies), "guards 3:0 embers 1:-1 tides 4:1 ");
    synergyProvider.GetSynergiesNonAlloc({&emberGuard}, synergies);
    EXPECT_EQ(Describe(synergies), "guards 1:-1 embers 1:-1 ");

    const SynergiesData ordered = synergyProvider.GetSynergies({&tideBlade, &tideBlade, &tideGuard, &emberGuard});
    EXPECT_EQ(Describe(ordered), "embers 1:-1 guards 2:0 tides 3:0 ");
    EXPECT_EQ(ordered.GetSynergyData(tides).Count, 3);
}

TEST_F(SynergyTest, TellWhatTwoChampionsShare)
{
    EXPECT_EQ(synergyProvider.GetSynergy(tideBlade, tideGuard).Id, "tides");
    EXPECT_TRUE(synergyProvider.GetSynergy(tideBlade, emberGuard).IsNull());
    EXPECT_TRUE(SynergyProvider::HasSynergy(emberGuard, tideGuard));
    EXPECT_FALSE(SynergyProvider::HasSynergy(emberGuard, tideBlade));
    EXPECT_TRUE(SynergyProvider::HasSynergy(tideBlade, blade));
}

TEST_F(SynergyTest, TeamsGetTheirsJustBeforeTheBattle)
{
    SynergySystem system{data, signals, factory};
    system.Init();
    Add(0, 0, bottom, emberGuard);
    Add(1, 0, bottom, tideGuard);
    Add(0, 9, top, tideBlade);
    signals.DispatchPreBattleStartTriggeredSignal();
    system.Destroy();

    ASSERT_EQ(Count<SynergyComponent>(), 1);
    const SynergyComponent& synergy = *data.EcsWorld.GetFilter<SynergyComponent>().TryGet(0);
    EXPECT_EQ(synergy.Id, "guards");
    EXPECT_EQ(synergy.Team, &bottom);
    EXPECT_EQ(synergy.Level(), Fix(1));
}

}
