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

double GameTime() { return Host::Platform::Current().frames.Current().gameTime; }

}

void ProjectileWorldView::SetOffset(const QQuickItem* offset)
{
    isOffsetActive = offset;
    if (offset)
        projectileOffsetTransform = offset;
}

void ProjectileWorldView::OnUpdate(const Simulation::ProjectileComponent& projectileComponent)
{
    const FixedPoint::Fix progression = projectileComponent.TrajectoryProgression;
    if (progression == previousTrajectoryProgression)
        return;

    Host::WorldObject& projectile = ProjectileObject();
    projectile.SetLocalPosition({}); // back to the position that the battle has calculated
    const Host::Vector3 position = projectile.Position();
    if (!projectileComponent.Specification->FollowTarget)
    {
        const auto seconds = static_cast<float>(GameTime() - startTime);
        return projectile.SetPosition(
            CalculateProjectilePositionWithOffsets(position, 0, seconds / offsetInterpolationTime));
    }

    const Host::Vector3 reached = CalculateProjectilePositionWithOffsets(
        position, previousTrajectoryProgression.AsFloatUnsafe(), progression.AsFloatUnsafe());
    const Host::Vector3 way = reached - previousEntityPosition;
    projectile.SetPosition(reached);
    // Before its first move, the projectile keeps the direction of its entity.
    const bool hasMoved = previousTrajectoryProgression >= FixedPoint::Fix::Zero;
    if (hasMoved && std::hypot(way.x, way.y, way.z) > 0.00001f)
        projectile.SetRotation(QQuaternion::fromDirection({way.x, way.y, way.z}, {0, 1, 0}));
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

    const float left = isOffsetActive ? 1 - std::clamp(interpolationTime, 0.f, 1.f) : 0;
    return {position.x + projectileOffset.x * left + organicOffsetCache.x,
        projectileArcCurve.At(curvePosition) + yOffset, position.z + projectileOffset.z * left + organicOffsetCache.y};
}

void ProjectileWorldView::OnHit()
{
    ThrownWorldView::OnHit();
    if (!detachHitFxFromParent || !hitFxTransform)
        return;

    const Host::Vector3 place = Position();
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
    previousTrajectoryProgression = -FixedPoint::Fix::One;
    previousEntityPosition = {};
    projectileOffset = {};
    projectileOffsetTransform.clear();
    isOffsetActive = false;
    yOffset = 0;
    startTime = GameTime();
    // Random::Range never returns its upper bound, so each offset is either 0 or -organicOffset.
    organicOffsetCache = {organicOffset * static_cast<float>(Random::Range(-1, 1)),
        organicOffset * static_cast<float>(Random::Range(-1, 1))};
}

void ProjectileWorldView::OnRelease()
{
    ThrownWorldView::OnRelease();
    if (!detachHitFxFromParent || !hitFxTransform)
        return;

    hitFxTransform->SetParent(this, Host::Placement::KeepLocal);
    hitFxTransform->SetLocalPosition({});
}

}
