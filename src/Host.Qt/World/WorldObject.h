#pragma once

#include "Host.Qt/Scene/SceneObject.h"

#include <QtGui/QQuaternion>
#include <QtGui/QVector3D>

namespace Host
{

class Camera;
class ItemPlacement;

// Stands in the world, or lies on its ground. The camera places it on the screen, once a frame.
//
// What it shows is drawn in units: a hundred are a tile's side, and (0, 0) is the point where it stands.
//   WorldObject { localPosition: Qt.vector3d(3.5, 0, 2.5); Rig { x: -60; y: -140 } }
// An upright one always faces the camera, so the point (100, -200) of its drawing is one tile beside and two tiles
// above its foot.
class WorldObject : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVector3D localPosition MEMBER localPosition)
    Q_PROPERTY(QVector3D localAngles READ LocalAngles WRITE SetLocalAngles)
    Q_PROPERTY(float worldScale READ WorldScale WRITE SetWorldScale)
    Q_PROPERTY(bool isFlat MEMBER isFlat)                // It lies on the ground: tiles, ice, pools.
    Q_PROPERTY(bool pointsForward MEMBER pointsForward)  // Its drawing's right side points where it flies: arrows.
    Q_PROPERTY(float sortingOffset MEMBER sortingOffset) // Drawn as if it stood so many tiles farther away.
    Q_PROPERTY(bool facesLeft READ FacesLeft NOTIFY facingChanged) // as the player sees it

public:
    static constexpr float UnitsPerTile = 100;

    explicit WorldObject(QQuickItem* parent = nullptr);

    // Relative to the world object above it.
    Vector3 LocalPosition() const { return {localPosition.x(), localPosition.y(), localPosition.z()}; }
    void SetLocalPosition(Vector3 position) { localPosition = {position.x, position.y, position.z}; }
    QQuaternion LocalRotation() const { return localRotation; }
    void SetLocalRotation(const QQuaternion& rotation) { localRotation = rotation; }
    float WorldScale() const { return worldScale; } // It and all below it are larger by this factor.
    void SetWorldScale(float scale) { worldScale = scale; }

    // Degrees about the axes: first z, then x, then y. Facing up the board is (0, 0, 0), to the right (0, 90, 0).
    QVector3D LocalAngles() const { return localRotation.toEulerAngles(); }
    void SetLocalAngles(QVector3D angles) { localRotation = QQuaternion::fromEulerAngles(angles); }

    Vector3 Position() const; // in the world
    void SetPosition(Vector3 position);
    QQuaternion Rotation() const;
    void SetRotation(const QQuaternion& rotation);
    float Scale() const; // with all above it

    Vector3 Forward() const;
    void SetForward(Vector3 direction); // along the ground; zero means up the board

    bool FacesLeft() const { return facesLeft; }

    // Where a point of an upright object's drawing is in the world: a hand, the middle of a head.
    static Vector3 PointOf(const QQuickItem& item, QPointF pointInItem = {});

Q_SIGNALS:
    void facingChanged();

protected: // Classes that derive from it call these, too.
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
    Pose PoseBelow(const Pose* above) const; // Null: below nothing.
    void SetFacing(bool left);

    QVector3D localPosition;
    QQuaternion localRotation;
    float worldScale = 1;
    bool isFlat = false;
    bool pointsForward = false;
    float sortingOffset = 0;
    bool facesLeft = false;

    ItemPlacement* const placement;
    Pose pose;       // in the running pass of the camera
    float depth = 0; // how far away it is then
    int64_t placedInPass = 0;
};

}
