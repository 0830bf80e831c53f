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

    Host::WorldObject* ViewOf(const ChampionComponent& champion)
    {
        return system.GetComponentView<Host::WorldObject>(&champion);
    }
};

}

TEST_F(WorldViewSystemTest, GivesEveryChampionOneViewWhileItIsThere)
{
    ChampionComponent& first = Add(2, 3, bottom);
    system.Run();
    system.Run();
    EXPECT_EQ(figures.created, 1);
    ASSERT_TRUE(ViewOf(first));
    EXPECT_EQ(system.GetEntityView(first.Entity)->Position(), (Host::Vector3{2.5f, 0, 3.5f}));

    first.Entity.Destroy();
    EXPECT_FALSE(ViewOf(first)) << "The view cannot be found any more, even before the next run.";
    system.Run();
    EXPECT_EQ(figures.destroyed, 1);
}

// The new champion's component has the same address as the component of the old champion.
TEST_F(WorldViewSystemTest, DoesNotGiveANewChampionTheViewOfAnOldOne)
{
    ChampionComponent& first = Add(2, 3, bottom);
    system.Run();
    first.Entity.Destroy();
    ChampionComponent& second = Add(4, 1, bottom);
    ASSERT_EQ(&second, &first);
    EXPECT_FALSE(ViewOf(second));

    system.Run();
    EXPECT_EQ(figures.created, 2);
    EXPECT_EQ(figures.destroyed, 1);
    EXPECT_TRUE(ViewOf(second));
    EXPECT_EQ(system.GetEntityView(second.Entity)->Position(), (Host::Vector3{4.5f, 0, 1.5f}));
}

TEST_F(WorldViewSystemTest, GoesOnWithoutAPictureThatFails)
{
    int reports = 0;
    const Reporter before = SetReporter([&](const std::exception_ptr&) { ++reports; });
    const Finally restore([&] { SetReporter(before); });
    figures.fails = true;
    ChampionComponent& faceless = Add(2, 3, bottom);
    system.Run();
    system.Run();
    EXPECT_EQ(figures.created, 1) << "After a failure, the system does not try to create the view again.";
    EXPECT_FALSE(ViewOf(faceless));
    Add(4, 3, bottom);
    system.Run();
    EXPECT_EQ(reports, 1);

    figures.fails = false;
    ChampionComponent& other = Add(3, 3, bottom);
    system.Run();
    EXPECT_TRUE(ViewOf(other));
}

TEST_F(WorldViewSystemTest, GivesAllBackAtTheEnd)
{
    const Host::ScenePointer<Host::WorldObject> standing = [&]
    {
        const ChampionComponent& champion = Add(2, 3, bottom);
        Add(3, 3, bottom);
        system.Run();
        return system.GetEntityView(champion.Entity);
    }();
    system.Destroy();
    EXPECT_EQ(figures.destroyed, 2);
    EXPECT_FALSE(standing);
}

}
