#include "Tovrask.Timeline/Transform.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/World/WorldObject.h"

#include <QtGui/QMatrix4x4>

namespace Tovrask::Timeline
{

namespace
{

QVector3D ToQt(Host::Vector3 vector) { return {vector.x, vector.y, vector.z}; }

// Adds what an item cannot do by itself: rotations out of the screen, and a different scale for each axis.
class Distortion : public QQuickTransform
{
public:
    static Distortion* Find(const QQuickItem& item)
    {
        for (QObject* child : item.children())
        {
            if (auto* found = dynamic_cast<Distortion*>(child))
                return found;
        }
        return nullptr;
    }

    static Distortion& Of(QQuickItem& item)
    {
        if (Distortion* found = Find(item))
            return *found;

        auto* created = new Distortion(item);
        created->prependToItem(&item);
        return *created;
    }

    void applyTo(QMatrix4x4* matrix) const override
    {
        const QPointF origin = item.transformOriginPoint();
        QMatrix4x4 flat; // Projects the rotated item onto the screen, without perspective.
        flat(2, 2) = 0;
        matrix->translate(origin.x(), origin.y());
        *matrix *= flat;
        matrix->rotate(tilt);
        // Qt applies the item's own rotation inside this matrix. Without these two rotations, a rotated item would be
        // stretched along the axes of its parent.
        matrix->rotate(item.rotation(), 0, 0, 1);
        matrix->scale(stretch.x(), stretch.y());
        matrix->rotate(-item.rotation(), 0, 0, 1);
        matrix->translate(-origin.x(), -origin.y());
    }

    void SetTilt(const QQuaternion& newTilt)
    {
        tilt = newTilt;
        update();
    }

    void SetStretch(QVector3D newStretch)
    {
        stretch = newStretch;
        update();
    }

    QQuaternion tilt; // the rotation out of the screen, without the item's own rotation
    QVector3D stretch{1, 1, 1};

private:
    explicit Distortion(QQuickItem& item) : QQuickTransform(&item), item(item) {}

    const QQuickItem& item;
};

bool IsFlat(const QQuaternion& rotation)
{
    constexpr float Tolerance = 1e-5f;
    return std::abs(rotation.x()) < Tolerance && std::abs(rotation.y()) < Tolerance;
}

QQuaternion RotationWithinScreen(double degrees) { return QQuaternion::fromAxisAndAngle(0, 0, 1, degrees); }

double RotationOnStage(const QQuickItem& item)
{
    const QTransform transform = item.itemTransform(&Host::Stage::Current().Root(), nullptr);
    return qRadiansToDegrees(std::atan2(transform.m12(), transform.m11()));
}

}

std::optional<Transform> Transform::Of(QObject* target)
{
    auto* object = qobject_cast<Host::SceneObject*>(target);
    return object ? std::optional(Transform(*object)) : std::nullopt;
}

QVector3D Transform::Position(Space space) const
{
    if (const auto* inWorld = qobject_cast<Host::WorldObject*>(&object))
        return ToQt(space == World ? inWorld->Position() : inWorld->LocalPosition());

    const QPointF localPosition = object.position() + object.transformOriginPoint();
    if (space == World && object.parentItem())
        return QVector3D(object.parentItem()->mapToItem(&Host::Stage::Current().Root(), localPosition));
    return QVector3D(localPosition);
}

void Transform::SetPosition(Space space, QVector3D position)
{
    if (auto* inWorld = qobject_cast<Host::WorldObject*>(&object))
    {
        if (space == World)
            inWorld->SetPosition(Host::FromQt(position));
        else
            inWorld->SetLocalPosition(Host::FromQt(position));
        return;
    }

    QPointF localPosition = position.toPointF();
    if (space == World && object.parentItem())
        localPosition = object.parentItem()->mapFromItem(&Host::Stage::Current().Root(), localPosition);
    object.setPosition(localPosition - object.transformOriginPoint());
}

QQuaternion Transform::Rotation(Space space) const
{
    if (const auto* inWorld = qobject_cast<Host::WorldObject*>(&object))
        return space == World ? inWorld->Rotation() : inWorld->LocalRotation();

    const double angle = space == World ? RotationOnStage(object) : object.rotation();
    const Distortion* distortion = Distortion::Find(object);
    const QQuaternion tilt = distortion ? distortion->tilt : QQuaternion();
    return tilt * RotationWithinScreen(angle);
}

void Transform::SetRotation(Space space, const QQuaternion& rotation)
{
    if (auto* inWorld = qobject_cast<Host::WorldObject*>(&object))
    {
        if (space == World)
            inWorld->SetRotation(rotation);
        else
            inWorld->SetLocalRotation(rotation);
        return;
    }

    // An item by itself can only rotate within the screen. The rest of the rotation is a tilt, which needs a
    // Distortion.
    const double angle = rotation.toEulerAngles().z();
    QQuaternion tilt;
    if (!IsFlat(rotation)) // Without this check, rounding would leave a tiny tilt.
        tilt = rotation * RotationWithinScreen(angle).inverted();
    const double parentsRotation = space == World ? RotationOnStage(object) - object.rotation() : 0;
    object.setRotation(angle - parentsRotation);
    if (Distortion::Find(object) || !tilt.isIdentity()) // Most objects never need a Distortion.
        Distortion::Of(object).SetTilt(tilt);
}

QVector3D Transform::LocalScale() const
{
    const auto* inWorld = qobject_cast<Host::WorldObject*>(&object);
    const double scale = inWorld ? inWorld->WorldScale() : object.scale(); // Both scales are relative to the parent.
    const Distortion* distortion = Distortion::Find(object);
    const QVector3D stretch = distortion ? distortion->stretch : QVector3D(1, 1, 1);
    return stretch * scale;
}

void Transform::SetLocalScale(QVector3D scale)
{
    // An object has only one scale, so it gets the scale of the x axis. The stretch corrects the other axes.
    const float commonScale = scale.x();
    const QVector3D stretch = commonScale == 0 ? QVector3D(1, 1, 1) : scale / commonScale;
    if (auto* inWorld = qobject_cast<Host::WorldObject*>(&object))
        inWorld->SetWorldScale(commonScale);
    else
        object.setScale(commonScale);
    if (Distortion::Find(object) || stretch != QVector3D(1, 1, 1)) // Most objects never need a Distortion.
        Distortion::Of(object).SetStretch(stretch);
}

}
