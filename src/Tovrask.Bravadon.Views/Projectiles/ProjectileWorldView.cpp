#include "Tovrask.Bravadon.Views/Projectiles/ProjectileWorldView.h"

#include "Base/Random.h"
#include "Host/Platform.h"
#include "Tovrask.Bravadon.Simulation/Components/Motion.h"
#include "Tovrask.Bravadon.Simulation/Data/ProjectileSpecification.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr float LeastMove = 0.00001f; // tiles; a shorter move has no clear direction

double GameTime() { return Host::Platform::Current().frames.Current().gameTime; }

float RandomOffset(float size) { return Random::Range(0, 2) == 0 ? -size : 0; }

}

void ProjectileWorldView::SetOffset(const QQuickItem* offset)
{
    isOffsetActive = offset;
    projectileOffsetTransform = offset;
}

void ProjectileWorldView::OnUpdate(const Simulation::ProjectileComponent& projectileComponent)
{
    const FixedPoint::Fix progression = projectileComponent.TrajectoryProgression;
    const bool followsTarget = projectileComponent.Specification->FollowTarget;
    if (followsTarget && progression == previousTrajectoryProgression)
        return; // The battle has not moved the projectile since the last frame.

    Host::WorldObject& projectile = ProjectileObject();
    projectile.SetLocalPosition({}); // back to the position that the battle has calculated
    const Host::Vector3 position = projectile.Position();
    if (followsTarget)
        FlyToTarget(position, progression);
    else
        FlyFreely(position);
}

// The offset from the calculated position depends on the time since the start, not on the progression.
void ProjectileWorldView::FlyFreely(Host::Vector3 position)
{
    const auto seconds = static_cast<float>(GameTime() - startTime);
    ProjectileObject().SetPosition(
        CalculateProjectilePositionWithOffsets(position, /*curvePosition=*/0, seconds / offsetInterpolationTime));
}

void ProjectileWorldView::FlyToTarget(Host::Vector3 position, FixedPoint::Fix progression)
{
    const Host::Vector3 reached = CalculateProjectilePositionWithOffsets(
        position, previousTrajectoryProgression.AsFloatUnsafe(), progression.AsFloatUnsafe());
    const Host::Vector3 movement = reached - previousEntityPosition;
    ProjectileObject().SetPosition(reached);
    // Before its first move, the projectile keeps the direction of its entity.
    const bool hasMoved = previousTrajectoryProgression >= FixedPoint::Fix::Zero;
    if (hasMoved && std::hypot(movement.x, movement.y, movement.z) > LeastMove)
        ProjectileObject().SetRotation(QQuaternion::fromDirection({movement.x, movement.y, movement.z}, {0, 1, 0}));
    previousTrajectoryProgression = progression;
    previousEntityPosition = reached;
}

// The projectile starts at the shooter's hand. Its offset from the calculated position shrinks during the flight. At
// the end, only the height of the offset is left.
Host::Vector3 ProjectileWorldView::CalculateProjectilePositionWithOffsets(
    Host::Vector3 position, float curvePosition, float interpolationTime)
{
    if (projectileOffsetTransform)
    {
        const Host::Vector3 hand = PointOf(*projectileOffsetTransform);
        yOffset = hand.y;
        projectileOffset = hand - ProjectileObject().Position();
        projectileOffsetTransform.clear();
    }

    const float offsetShare = isOffsetActive ? 1 - std::clamp(interpolationTime, 0.f, 1.f) : 0;
    return {position.x + projectileOffset.x * offsetShare + organicOffsetCache.x,
        projectileArcCurve.At(curvePosition) + yOffset,
        position.z + projectileOffset.z * offsetShare + organicOffsetCache.y};
}

void ProjectileWorldView::OnHit()
{
    ThrownWorldView::OnHit();
    if (!detachHitFxFromParent || !hitFxTransform)
        return;

    const Host::Vector3 place = Position(); // The effect stays where the projectile has hit.
    hitFxTransform->SetParent(nullptr, Host::Placement::KeepLocal);
    hitFxTransform->SetPosition(place);
    hitFxTransform->SetRotation({});
}

void ProjectileWorldView::PlayStartDestructionDelay()
{
    if (startDestructionDelayDirector)
        startDestructionDelayDirector->PlayFromStart();
}

void ProjectileWorldView::OnRecycle()
{
    ThrownWorldView::OnRecycle();
    previousTrajectoryProgression = -FixedPoint::Fix::One; // The projectile has not moved yet.
    previousEntityPosition = {};
    projectileOffset = {};
    projectileOffsetTransform.clear();
    isOffsetActive = false;
    yOffset = 0;
    startTime = GameTime();
    organicOffsetCache = {RandomOffset(organicOffset), RandomOffset(organicOffset)};
}

void ProjectileWorldView::OnRelease()
{
    ThrownWorldView::OnRelease();
    if (!detachHitFxFromParent || !hitFxTransform)
        return;

    // OnHit has detached the effect. The next projectile that uses this view needs the effect again.
    hitFxTransform->SetParent(this, Host::Placement::KeepLocal);
    hitFxTransform->SetLocalPosition({});
}

}
