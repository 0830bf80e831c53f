#pragma once

#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QQuaternion>
#include <QtGui/QVector3D>

#include <optional>

namespace Tovrask::Timeline
{

// Where something is, how it is turned and how large, as timelines see it.
//
// World objects count in tiles. Other objects count in units from the upper left corner, as in their template, and
// their place is the point they turn about, usually the centre; they can be turned out of the screen, too.
class Transform
{
public:
    enum Space
    {
        Local, // below the parent
        World  // on the ground, or on the stage
    };

    static std::optional<Transform> Of(QObject* target); // None when it is no scene object.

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
