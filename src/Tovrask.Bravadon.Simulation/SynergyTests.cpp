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

    // "guards 3 first, embers 1 none, " means that three guards reach the first tier, and one ember reaches no tier.
    static std::string Describe(const SynergiesData& synergies)
    {
        constexpr const char* tiers[] = {"none", "first", "second"};
        std::string text;
        for (const SynergyData& synergy : synergies.List)
            text += synergy.Id + ' ' + std::to_string(synergy.Count) + ' ' + tiers[synergy.Tier + 1] + ", ";
        return text;
    }
};

}

TEST_F(SynergyTest, CountsEveryChampionOfTheArmy)
{
    SynergiesData synergies;
    synergyProvider.GetSynergiesNonAlloc({&tideBlade, &tideBlade, &tideGuard, &tideGuard, &emberGuard}, synergies);
    EXPECT_EQ(Describe(synergies), "guards 3 first, embers 1 none, tides 4 second, ");
    synergyProvider.GetSynergiesNonAlloc({&emberGuard}, synergies);
    EXPECT_EQ(Describe(synergies), "guards 1 none, embers 1 none, ") << "The result of the other army is gone.";
}

TEST_F(SynergyTest, SortsByTierAndCount)
{
    const SynergiesData synergies = synergyProvider.GetSynergies({&tideBlade, &tideBlade, &tideGuard, &emberGuard});
    EXPECT_EQ(Describe(synergies), "embers 1 none, guards 2 first, tides 3 first, ");
    EXPECT_EQ(synergies.GetSynergyData(tides).Count, 3);
}

TEST_F(SynergyTest, FindsASharedClassOrOrigin)
{
    EXPECT_EQ(synergyProvider.GetSynergy(tideBlade, tideGuard).Id, "tides");
    EXPECT_TRUE(synergyProvider.GetSynergy(tideBlade, emberGuard).IsNull());
    EXPECT_TRUE(SynergyProvider::HasSynergy(emberGuard, tideGuard));
    EXPECT_FALSE(SynergyProvider::HasSynergy(emberGuard, tideBlade));
    EXPECT_TRUE(SynergyProvider::HasSynergy(tideBlade, blade));
}

TEST_F(SynergyTest, TeamsGetTheirSynergiesBeforeTheBattle)
{
    SynergySystem system{data, signals, factory};
    system.Init();
    Add(0, 0, bottom, emberGuard);
    Add(1, 0, bottom, tideGuard);
    Add(0, 9, top, tideBlade); // The two tides are in different teams, so they have no synergy.
    signals.DispatchPreBattleStartTriggeredSignal();
    system.Destroy();

    ASSERT_EQ(Count<SynergyComponent>(), 1);
    const SynergyComponent& synergy = *data.EcsWorld.GetFilter<SynergyComponent>().TryGet(0);
    EXPECT_EQ(synergy.Id, "guards");
    EXPECT_EQ(synergy.Team, &bottom);
    EXPECT_EQ(synergy.Level(), Fix(1)) << "the first tier";
}

}
