#pragma once

#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QQuaternion>
#include <QtGui/QVector3D>

#include <optional>

namespace Tovrask::Timeline
{

// The position, rotation and scale of an object, in the form that timelines use.
//
// World objects have a position in tiles. Other objects have a position in units, measured from the upper left corner
// of the parent or the stage to the point around which the object rotates. This point is usually the object's centre.
// All objects can rotate around all three axes.
class Transform
{
public:
    enum Space
    {
        Local, // relative to the parent
        World  // relative to the ground or the stage
    };

    static std::optional<Transform> Of(QObject* target); // empty if the target is no scene object

    QVector3D Position(Space space) const;
    void SetPosition(Space space, QVector3D position);
    QQuaternion Rotation(Space space) const;
    void SetRotation(Space space, const QQuaternion& rotation);
    QVector3D LocalScale() const;
    void SetLocalScale(QVector3D scale);

private:
    explicit Transform(Host::SceneObject& object) : object(object) {}

    Host::SceneObject& object;
};

}
