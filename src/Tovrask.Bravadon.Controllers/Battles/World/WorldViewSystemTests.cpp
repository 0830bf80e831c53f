#include "Tovrask.Bravadon.Controllers/Battles/World/WorldViewSystem.h"

#include "Host.Qt/Testing/TestStage.h"
#include "Host.Qt/World/WorldObject.h"
#include "Tovrask.Bravadon.Simulation/Testing.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

using namespace Simulation;

struct FigureCounts
{
    int created = 0;
    int destroyed = 0;
    bool fails = false; // creating a figure throws
};

// Makes plain objects and counts them.
struct FigureFactory : IComponentFactory
{
    explicit FigureFactory(FigureCounts& figures) : figures(figures) {}

    FigureCounts& figures;

    void CreateView(DataComponent&, ComponentViews& createdComponents) override
    {
        ++figures.created;
        if (figures.fails)
            throw InvalidOperationException("There is no such figure.");
        auto* figure = new Host::WorldObject();
        figure->SetParent(nullptr, Host::Placement::KeepLocal);
        createdComponents.push_back(figure);
    }
    void DestroyView(Host::ISceneObject& view) override
    {
        ++figures.destroyed;
        view.Destroy();
    }
};

struct WorldViewSystemTest : BattleTest
{
    Host::Testing::TestStage stage;
    WorldViewSystem system{data.EcsWorld};
    FigureCounts figures;

    WorldViewSystemTest()
    {
        static_cast<IViewProvider&>(system).AddViewFactory<ChampionComponent>(std::make_unique<FigureFactory>(figures));
    }

    // Places the champion on the next tile of the first row.
    ChampionComponent& AddChampion() { return Add(championCount++, 0, bottom); }

    Host::WorldObject* ViewOf(const ChampionComponent& champion)
    {
        return system.GetComponentView<Host::WorldObject>(&champion);
    }

private:
    int championCount = 0;
};

}

TEST_F(WorldViewSystemTest, ChampionHasOneViewUntilItIsDestroyed)
{
    ChampionComponent& champion = Add(/*x=*/2, /*y=*/3, bottom);
    system.Run();
    system.Run();
    EXPECT_EQ(figures.created, 1);
    ASSERT_TRUE(ViewOf(champion));
    EXPECT_EQ(system.GetEntityView(champion.Entity)->Position(), (Host::Vector3{2.5f, 0, 3.5f}))
        << "The figure stands in the middle of the tile.";

    champion.Entity.Destroy();
    EXPECT_FALSE(ViewOf(champion)) << "The view cannot be found any more, even before the next run.";
    system.Run();
    EXPECT_EQ(figures.destroyed, 1);
}

// The new champion's component has the same address as the component of the old champion.
TEST_F(WorldViewSystemTest, NewChampionDoesNotGetTheOldView)
{
    ChampionComponent& oldChampion = AddChampion();
    system.Run();
    oldChampion.Entity.Destroy();
    ChampionComponent& newChampion = Add(/*x=*/4, /*y=*/1, bottom);
    ASSERT_EQ(&newChampion, &oldChampion);
    EXPECT_FALSE(ViewOf(newChampion));

    system.Run();
    EXPECT_EQ(figures.created, 2);
    EXPECT_EQ(figures.destroyed, 1);
    EXPECT_TRUE(ViewOf(newChampion));
    EXPECT_EQ(system.GetEntityView(newChampion.Entity)->Position(), (Host::Vector3{4.5f, 0, 1.5f}));
}

TEST_F(WorldViewSystemTest, ContinuesAfterAViewHasFailed)
{
    int reports = 0;
    const Reporter before = SetReporter([&](const std::exception_ptr&) { ++reports; });
    const Finally restore([&] { SetReporter(before); });
    figures.fails = true;
    ChampionComponent& withoutView = AddChampion();
    system.Run();
    system.Run();
    EXPECT_EQ(figures.created, 1) << "After a failure, the system does not try to create the view again.";
    EXPECT_FALSE(ViewOf(withoutView));

    AddChampion();
    system.Run();
    EXPECT_EQ(figures.created, 2);
    EXPECT_EQ(reports, 1) << "The same error is reported only once.";

    figures.fails = false;
    ChampionComponent& withView = AddChampion();
    system.Run();
    EXPECT_TRUE(ViewOf(withView));
}

TEST_F(WorldViewSystemTest, DestroyRemovesAllViews)
{
    const ChampionComponent& champion = AddChampion();
    AddChampion();
    system.Run();
    const Host::ScenePointer<Host::WorldObject> view = system.GetEntityView(champion.Entity);
    ASSERT_TRUE(view);

    system.Destroy();
    EXPECT_EQ(figures.destroyed, 2);
    EXPECT_FALSE(view);
}

}
