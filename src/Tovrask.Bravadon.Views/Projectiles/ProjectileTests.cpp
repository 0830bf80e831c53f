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
    // The battle moves `entity`. The arrow is a part of it, but starts at the hand.
    auto& entity = test.Load<Host::WorldObject>("import Host.Qt\nWorldObject {}");
    auto& hand =
        test.Load<Host::WorldObject>("import Host.Qt\nWorldObject { localPosition: Qt.vector3d(0.4, 0.8, 0) }");
    auto& view = Create<ProjectileWorldView>(AssetReference("views/Projectiles/Arrow"));
    view.OnRecycle();
    view.SetOffset(&hand);
    view.SetParent(&entity, Host::Placement::KeepLocal);
    const auto& arrow = *view.findChild<Host::WorldObject*>();

    // The start of the flight
    Simulation::ProjectileSpecification specification;
    specification.FollowTarget = true;
    Simulation::ProjectileComponent projectile;
    projectile.Specification = &specification;
    view.OnUpdate(projectile);
    EXPECT_FLOAT_EQ(arrow.Position().x, hand.Position().x);
    EXPECT_FLOAT_EQ(arrow.Position().y, hand.Position().y);

    // The end of the flight
    entity.SetPosition({0, 0, 4});
    projectile.TrajectoryProgression = Simulation::Fix::One;
    view.OnUpdate(projectile);
    EXPECT_NEAR(arrow.Position().x, 0, 0.001);
    EXPECT_NEAR(arrow.Position().z, 4, 0.001);
    EXPECT_GT(arrow.Forward().z, 0.9f) << "The arrow points in the direction of its flight.";
}

TEST_F(ProjectileTest, BurstOfASpellFreesItsViewOnce)
{
    auto& bolt = Create<ProjectileWorldView>(AssetReference("views/Projectiles/Bolt"));
    bolt.OnRecycle();
    int timesFree = 0;
    bolt.PlayDelayedDestruction([&](Host::ISceneObject&) { ++timesFree; });
    test.Step(3);
    EXPECT_EQ(timesFree, 0) << "The spell is bursting.";
    test.PassSeconds(1);
    EXPECT_EQ(timesFree, 1);

    // The pool gives the view to the next spell.
    bolt.OnRelease();
    bolt.OnRecycle();
    test.PassSeconds(1);
    EXPECT_EQ(timesFree, 1) << "This spell is still flying.";
}

}

}
