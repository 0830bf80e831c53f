#pragma once

#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QQuaternion>
#include <QtGui/QVector3D>

#include <optional>

namespace Tovrask::Timeline
{

// The position, rotation and scale of an object, in the form that timelines use.
//
// The position of a world object is in tiles. The position of another object is in units from the upper left corner, as
// in its template. It is the position of the point around which the object rotates, usually its centre. Such an object
// can also be rotated out of the screen.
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
