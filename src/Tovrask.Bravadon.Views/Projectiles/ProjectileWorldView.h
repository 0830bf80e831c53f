#pragma once

#include "Host/Curve.h"
#include "Tovrask.Bravadon.Views/Projectiles/ThrownWorldView.h"
#include "Tovrask.FixedPoint/Fix.h"

#include <QtCore/QPointer>

namespace Tovrask::Bravadon::Simulation
{
struct ProjectileComponent;
}

namespace Tovrask::Bravadon::Views
{

// An arrow or a spell in the air. The battle only calculates its place on the ground. This view starts it at the
// shooter's hand and lets it fly in an arc.
class ProjectileWorldView : public Tovrask::Bravadon::Views::ThrownWorldView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Curve projectileArcCurve MEMBER projectileArcCurve) // the height for each progress from 0 to 1
    // If true, the hit effect stays where the projectile hit.
    Q_PROPERTY(bool detachHitFxFromParent MEMBER detachHitFxFromParent)
    Q_PROPERTY(float offsetInterpolationTime MEMBER offsetInterpolationTime) // seconds
    Q_PROPERTY(float organicOffset MEMBER organicOffset)                     // tiles

public:
    using ThrownWorldView::ThrownWorldView;

    void SetOffset(const QQuickItem* offset); // the hand that throws the projectile, or null
    void OnUpdate(const Simulation::ProjectileComponent& projectileComponent);
    void OnHit() override;
    void PlayStartDestructionDelay();

    void OnRecycle() override;
    void OnRelease() override;

private:
    void FlyFreely(Host::Vector3 position);
    void FlyToTarget(Host::Vector3 position, FixedPoint::Fix progression);
    Host::Vector3 CalculateProjectilePositionWithOffsets(
        Host::Vector3 position, float curvePosition, float interpolationTime);

    Host::Curve projectileArcCurve;
    OPTIONAL_HOST_PART(Director, startDestructionDelayDirector)
    bool detachHitFxFromParent = false;
    OPTIONAL_HOST_PART(WorldObject, hitFxTransform)
    float offsetInterpolationTime = 0.2f;
    float organicOffset = 0;

    FixedPoint::Fix previousTrajectoryProgression;
    Host::Vector3 previousEntityPosition;
    QPointer<const QQuickItem> projectileOffsetTransform; // the hand; null after its position was measured
    Host::Vector3 projectileOffset;
    bool isOffsetActive = false;
    float yOffset = 0;
    double startTime = 0;
    Host::Vector2 organicOffsetCache;
};

}
