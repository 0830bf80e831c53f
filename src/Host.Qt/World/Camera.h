#pragma once

#include "Base/Event.h"
#include "Host.Qt/World/WorldObject.h"

class QMatrix4x4;

namespace Host
{

// Looks along its forward direction. Of several enabled ones the newest shows the world; without any it is not seen.
//
// Figures are upright cards, so heights are never foreshortened: a point two tiles above the ground is drawn two tiles,
// as large as they are there, above its foot.
class Camera : public Host::WorldObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float fieldOfView READ FieldOfView WRITE SetFieldOfView)

public:
    using WorldObject::WorldObject;

    static Camera* Current(); // Null when none is enabled.

    float FieldOfView() const { return fieldOfView; } // degrees from the top of the stage to its bottom
    void SetFieldOfView(float degrees) { fieldOfView = degrees; }

    struct ScreenPoint
    {
        Vector2 point;   // of the screen
        float depth = 0; // tiles away; what is not above 0 lies behind the camera
        float pixelsPerTile = 0;
    };
    ScreenPoint WorldToScreen(Vector3 point) const;

    // The point of the ground that is seen there; above the horizon one far away.
    Vector3 ScreenToGround(Vector2 point) const;

    // Places the whole world on the screen. That happens once a frame by itself.
    void PlaceAll();

protected:
    void OnEnabled() override;
    void OnDisabled() override;

private:
    friend class WorldObject;

    // Its place and axes, and how it maps to the stage.
    struct View
    {
        QVector3D position;
        QVector3D right;
        QVector3D up;
        QVector3D forward;
        float focalLength = 1; // in units of the stage
        QVector2D center;

        QVector3D Project(QVector3D point, float height) const; // (x, y, 1) times the depth, on the stage
    };
    View CurrentView() const;

    static void Add(WorldObject& object);
    static void Remove(WorldObject& object);
    static void Place(WorldObject& object, const View& view);
    static QMatrix4x4 PlacementOf(const WorldObject& object, const View& view);

    float fieldOfView = 40;
    Base::Subscription frames;
};

}
