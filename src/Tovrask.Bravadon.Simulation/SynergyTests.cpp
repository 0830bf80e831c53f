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
    SynergyTier firstTier, secondTier;
    SynergySpecification guards, embers, tides;
    ChampionSpecification emberGuard = Champion(guard, ember);
    ChampionSpecification tideGuard = Champion(guard, tide);
    ChampionSpecification tideBlade = Champion(blade, tide);

    SynergyTest()
    {
        firstTier.Requirement = 2;
        secondTier.Requirement = 4;
        const auto setUp = [this](SynergyBase& type, const char* guid, SynergySpecification& synergy)
        {
            type.Guid = guid;
            synergy.Guid = type.Guid + "s";
            synergy.Type = &type;
            synergy.Tiers = {&firstTier, &secondTier};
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

    using Texts = std::vector<std::string>;

    static Texts Describe(const SynergiesData& synergies)
    {
        constexpr const char* tiers[] = {"no tier", "first tier", "second tier"};
        Texts texts;
        for (const SynergyData& synergy : synergies.List)
            texts.push_back(std::to_string(synergy.Count) + ' ' + synergy.Id + ": " + tiers[synergy.Tier + 1]);
        return texts;
    }
};

}

TEST_F(SynergyTest, CountsEveryChampionOfTheArmy)
{
    firstTier.Requirement = 2; // champions
    secondTier.Requirement = 4;
    SynergiesData synergies;
    synergyProvider.GetSynergiesNonAlloc({&tideBlade, &tideBlade, &tideGuard, &tideGuard, &emberGuard}, synergies);
    EXPECT_EQ(Describe(synergies), (Texts{"3 guards: first tier", "1 embers: no tier", "4 tides: second tier"}));
    EXPECT_EQ(synergies.GetSynergyData(tides).Count, 4);
}

TEST_F(SynergyTest, ANewResultReplacesTheOldResult)
{
    SynergiesData synergies;
    synergyProvider.GetSynergiesNonAlloc({&tideGuard, &tideGuard}, synergies);
    EXPECT_EQ(Describe(synergies), (Texts{"2 guards: first tier", "2 tides: first tier"}));
    synergyProvider.GetSynergiesNonAlloc({&emberGuard}, synergies);
    EXPECT_EQ(Describe(synergies), (Texts{"1 guards: no tier", "1 embers: no tier"}));
}

TEST_F(SynergyTest, SortsAscendingByTierAndCount)
{
    firstTier.Requirement = 2; // champions
    secondTier.Requirement = 4;
    guards.Tiers = {&secondTier}; // Three guards reach no tier, but two tides reach the first tier.
    const SynergiesData synergies = synergyProvider.GetSynergies({&tideGuard, &tideGuard, &emberGuard});
    EXPECT_EQ(Describe(synergies), (Texts{"1 embers: no tier", "3 guards: no tier", "2 tides: first tier"}));
}

TEST_F(SynergyTest, FindsASharedClassOrOrigin)
{
    EXPECT_EQ(synergyProvider.GetSynergy(tideBlade, tideGuard).Id, "tides");
    EXPECT_TRUE(synergyProvider.GetSynergy(tideBlade, emberGuard).IsNull());

    EXPECT_TRUE(SynergyProvider::HasSynergy(emberGuard, tideGuard)) << "Both champions are guards.";
    EXPECT_FALSE(SynergyProvider::HasSynergy(emberGuard, tideBlade));
    EXPECT_TRUE(SynergyProvider::HasSynergy(tideBlade, /*synergy=*/blade));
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
    EXPECT_EQ(synergy.Level(), Fix(1)) << "Two guards reach the first tier.";
}

}
