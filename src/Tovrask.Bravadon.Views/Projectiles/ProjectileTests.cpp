#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"
#include "Tovrask.Bravadon.Views/Projectiles/ProjectileWorldView.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

using ProjectileTest = ViewTest;

TEST_F(ProjectileTest, FliesFromTheHandToItsTarget)
{
    auto& entity = test.Load<Host::WorldObject>("import Host.Qt\nWorldObject {}");
    auto& hand =
        test.Load<Host::WorldObject>("import Host.Qt\nWorldObject { localPosition: Qt.vector3d(0.4, 0.8, 0) }");
    auto& arrow = Create<ProjectileWorldView>(AssetReference("views/Projectiles/Arrow"));
    arrow.OnRecycle();
    arrow.SetOffset(&hand);
    arrow.SetParent(&entity, Host::Placement::KeepLocal);
    const auto& shown = *arrow.findChild<Host::WorldObject*>();

    Simulation::ProjectileSpecification specification;
    specification.FollowTarget = true;
    Simulation::ProjectileComponent projectile;
    projectile.Specification = &specification;
    arrow.OnUpdate(projectile);
    EXPECT_FLOAT_EQ(shown.Position().x, 0.4f) << "at the hand";
    EXPECT_FLOAT_EQ(shown.Position().y, 0.8f) << "at the hand";

    entity.SetPosition({0, 0, 4});
    projectile.TrajectoryProgression = Simulation::Fix::One; // the end of the flight
    arrow.OnUpdate(projectile);
    EXPECT_NEAR(shown.Position().x, 0, 0.001);
    EXPECT_NEAR(shown.Position().z, 4, 0.001);
    EXPECT_GT(shown.Forward().z, 0.9f) << "The arrow points in the direction of its flight.";
}

TEST_F(ProjectileTest, ViewIsFreeAfterTheSpellHasBurst)
{
    auto& bolt = Create<ProjectileWorldView>(AssetReference("views/Projectiles/Bolt"));
    bolt.OnRecycle();
    int timesFree = 0;
    bolt.PlayDelayedDestruction([&](Host::ISceneObject&) { ++timesFree; });
    test.Step(3);
    EXPECT_EQ(timesFree, 0) << "The spell is bursting.";
    test.Step(60);
    EXPECT_EQ(timesFree, 1);

    bolt.OnRelease();
    bolt.OnRecycle();
    test.Step(60);
    EXPECT_EQ(timesFree, 1) << "The next spell with this view is still flying.";
}

}

}
