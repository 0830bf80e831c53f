#pragma once

#include "Base/Event.h"
#include "Host.Qt/World/WorldObject.h"

class QMatrix4x4;

namespace Host
{

// Looks along its forward direction. The newest enabled camera shows the world. If no camera is enabled, the world is
// hidden.
//
// Figures are flat, upright pictures, so heights are never foreshortened. A point two tiles above the ground is drawn
// two tile widths above the ground point below it.
class Camera : public Host::WorldObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float fieldOfView READ FieldOfView WRITE SetFieldOfView)

public:
    using WorldObject::WorldObject;

    static Camera* Current(); // Null if no camera is enabled.

    float FieldOfView() const { return fieldOfView; } // vertical, in degrees
    void SetFieldOfView(float degrees) { fieldOfView = degrees; }

    struct ScreenPoint
    {
        Vector2 point;   // in screen points
        float depth = 0; // distance in tiles; 0 or less if the point is behind the camera
        float pixelsPerTile = 0;
    };
    ScreenPoint WorldToScreen(Vector3 point) const;

    // Returns the ground point that is seen at this point of the screen. Above the horizon, this is a point far away.
    Vector3 ScreenToGround(Vector2 point) const;

    // Places the whole world on the screen. The current camera also does this by itself once a frame.
    void PlaceAll();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class WorldObject;

    // The camera's position and axes, and how it maps the world to the stage.
    struct View
    {
        QVector3D position;
        QVector3D right;
        QVector3D up;
        QVector3D forward;
        float focalLength = 1; // in units of the stage
        QVector2D center;

        QVector3D Project(QVector3D point, float height) const;
    };
    View CurrentView() const;

    static void Add(WorldObject& object);
    static void Remove(WorldObject& object);
    static void Place(WorldObject& object, const View& view);
    static QMatrix4x4 PlacementOf(const WorldObject& object, const View& view);
    static QMatrix4x4 FlatPlacementOf(const Pose& pose, const View& view, const QVector3D& foot);
    static double ForwardAngleOf(const Pose& pose, const View& view, QPointF foot);
    static void UpdateDrawingOrder(WorldObject& object, const WorldObject* above, const View& view);
    static void UpdateFacing(WorldObject& object, const View& view);

    float fieldOfView = 40;
    Base::Subscription frames;
};

}
