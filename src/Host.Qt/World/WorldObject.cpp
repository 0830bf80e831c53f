#include "Host.Qt/World/WorldObject.h"

#include "Host.Qt/Scene/ItemPlacement.h"
#include "Host.Qt/World/Camera.h"

#include <cmath>

namespace Host
{

namespace
{

QVector3D ToQt(Vector3 vector) { return {vector.x, vector.y, vector.z}; }

}

WorldObject::WorldObject(QQuickItem* parent) : SceneObject(parent), placement(new ItemPlacement(*this)) {}

WorldObject::Pose WorldObject::WorldPose() const
{
    const auto* above = FindAbove<WorldObject>();
    const Pose outer = above ? above->WorldPose() : Pose();
    return PoseBelow(above ? &outer : nullptr);
}

WorldObject::Pose WorldObject::PoseBelow(const Pose* above) const
{
    if (!above)
        return {.position = localPosition, .rotation = localRotation, .scale = worldScale};

    // Like the position and the rotation, worldScale is relative to the world object above.
    return {.position = above->position + above->rotation * localPosition * above->scale,
        .rotation = above->rotation * localRotation,
        .scale = above->scale * worldScale};
}

Vector3 WorldObject::Position() const { return FromQt(WorldPose().position); }

void WorldObject::SetPosition(Vector3 position)
{
    localPosition = ToQt(position);
    if (const auto* above = FindAbove<WorldObject>())
    {
        const Pose outer = above->WorldPose();
        localPosition = outer.rotation.inverted() * (localPosition - outer.position) / outer.scale;
    }
}

QQuaternion WorldObject::Rotation() const { return WorldPose().rotation; }

void WorldObject::SetRotation(const QQuaternion& rotation)
{
    const auto* above = FindAbove<WorldObject>();
    localRotation = above ? above->Rotation().inverted() * rotation : rotation;
}

float WorldObject::Scale() const { return WorldPose().scale; }

Vector3 WorldObject::Forward() const { return FromQt(Rotation() * QVector3D(0, 0, 1)); }

void WorldObject::SetForward(Vector3 direction)
{
    SetRotation(QQuaternion::fromAxisAndAngle({0, 1, 0}, qRadiansToDegrees(std::atan2(direction.x, direction.z))));
}

Vector3 WorldObject::PointOf(const QQuickItem& item, QPointF pointInItem)
{
    const QQuickItem* object = &item;
    while (!dynamic_cast<const WorldObject*>(object))
        object = &Base::Need(object->parentItem());

    const Pose foot = static_cast<const WorldObject*>(object)->WorldPose();
    const QPointF tiles = item.mapToItem(object, pointInItem) * (foot.scale / UnitsPerTile);
    // An upright object always faces the camera, so its drawing extends to the camera's right.
    const Camera* camera = Camera::Current();
    const QVector3D right = camera ? camera->Rotation() * QVector3D(1, 0, 0) : QVector3D(1, 0, 0);
    const QVector3D heightBelowFoot(0, tiles.y(), 0); // In drawings, y grows downwards.
    return FromQt(foot.position + right * tiles.x() - heightBelowFoot);
}

// The placement is the last transform in the list, so that the template's own transforms work inside it.
void WorldObject::OnCreated() { placement->appendToItem(this); }

void WorldObject::OnEnabled() { Camera::Add(*this); }

void WorldObject::OnDisabled() { Camera::Remove(*this); }

void WorldObject::SetFacing(bool left)
{
    if (std::exchange(facesLeft, left) != left)
        Q_EMIT facingChanged();
}

}
