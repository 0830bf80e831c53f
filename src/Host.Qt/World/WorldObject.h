#pragma once

#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QQuaternion>
#include <QtGui/QVector3D>

namespace Host
{

class Camera;
class ItemPlacement;

inline Vector3 FromQt(const QVector3D& vector) { return {vector.x(), vector.y(), vector.z()}; }

// An object that stands in the world or lies on its ground. The camera places it on the screen once a frame.
//
// The object's drawing uses units. A tile is a hundred units wide, and (0, 0) is the foot, where the object stands.
//   WorldObject { localPosition: Qt.vector3d(3.5, 0, 2.5); Rig { x: -60; y: -140 } }
// An upright object always faces the camera. Therefore the point (100, -200) of its drawing is one tile beside and two
// tiles above its foot.
class WorldObject : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVector3D localPosition MEMBER localPosition)
    Q_PROPERTY(QVector3D localAngles READ LocalAngles WRITE SetLocalAngles)
    Q_PROPERTY(float worldScale READ WorldScale WRITE SetWorldScale)
    Q_PROPERTY(bool isFlat MEMBER isFlat)                // lies on the ground, like tiles, ice and pools
    Q_PROPERTY(bool pointsForward MEMBER pointsForward)  // flies with its right side first, like an arrow
    Q_PROPERTY(float sortingOffset MEMBER sortingOffset) // sorted as if the object were this many tiles farther away
    Q_PROPERTY(bool facesLeft READ FacesLeft NOTIFY facingChanged) // left as the player sees it

public:
    static constexpr float UnitsPerTile = 100;

    explicit WorldObject(QQuickItem* parent = nullptr);

    // Position and rotation are relative to the nearest world object above in the item tree.
    Vector3 LocalPosition() const { return FromQt(localPosition); }
    void SetLocalPosition(Vector3 position) { localPosition = {position.x, position.y, position.z}; }
    QQuaternion LocalRotation() const { return localRotation; }
    void SetLocalRotation(const QQuaternion& rotation) { localRotation = rotation; }
    float WorldScale() const { return worldScale; } // enlarges the object and everything inside it by this factor
    void SetWorldScale(float scale) { worldScale = scale; }

    // Rotation around the axes in degrees: first z, then x, then y. (0, 0, 0) faces up the board, (0, 90, 0) right.
    QVector3D LocalAngles() const { return localRotation.toEulerAngles(); }
    void SetLocalAngles(QVector3D angles) { localRotation = QQuaternion::fromEulerAngles(angles); }

    Vector3 Position() const; // in the world
    void SetPosition(Vector3 position);
    QQuaternion Rotation() const;
    void SetRotation(const QQuaternion& rotation);
    float Scale() const; // including the scale of all world objects above

    Vector3 Forward() const;
    void SetForward(Vector3 direction); // `direction.y` is ignored; (0, 0, 0) means up the board

    bool FacesLeft() const { return facesLeft; }

    // Returns the world position of a point in an upright object's drawing, for example of a hand or a head.
    static Vector3 PointOf(const QQuickItem& item, QPointF pointInItem = {});

Q_SIGNALS:
    void facingChanged();

protected: // Overrides must call these functions, too.
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class Camera;

    struct Pose
    {
        QVector3D position;
        QQuaternion rotation;
        float scale = 1;
    };

    Pose WorldPose() const;
    Pose PoseBelow(const Pose* above) const; // `above` is null if there is no world object above
    void SetFacing(bool left);

    QVector3D localPosition;
    QQuaternion localRotation;
    float worldScale = 1;
    bool isFlat = false;
    bool pointsForward = false;
    float sortingOffset = 0;
    bool facesLeft = false;

    ItemPlacement* const placement;
    Pose pose;       // in the world, when the camera last placed the object
    float depth = 0; // distance from the camera plus sortingOffset, for the drawing order
    int64_t placedInPass = 0;
};

}
