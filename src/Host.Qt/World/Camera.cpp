#include "Host.Qt/World/Camera.h"

#include "Host.Qt/Scene/ItemPlacement.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host/Platform.h"

#include <QtGui/QVector2D>

#include <cmath>

namespace Host
{

namespace
{

constexpr float NearestDepth = 0.01f;
constexpr float FarthestGround = 1000;

std::vector<WorldObject*> objects; // all enabled objects
std::vector<Camera*> cameras;      // all enabled cameras, the newest one last
int64_t pass = 0;

QMatrix4x4 OutOfSight()
{
    QMatrix4x4 placement;
    placement.translate(-FarthestGround * WorldObject::UnitsPerTile, 0); // far to the left of the stage
    return placement;
}

// If no camera is enabled, for example while a page covers the world, the world is hidden. Then its movements cause no
// drawing.
void ShowWorld(bool isSeen)
{
    for (WorldObject* object : objects)
        object->setVisible(isSeen);
}

// Returns the ground point below a point, and the point's height above the ground.
std::pair<QVector3D, float> GroundAndHeight(const QVector3D& point) { return {{point.x(), 0, point.z()}, point.y()}; }

QPointF OnStage(const QVector3D& projected) { return {projected.x() / projected.z(), projected.y() / projected.z()}; }

}

Camera* Camera::Current() { return cameras.empty() ? nullptr : cameras.back(); }

Camera::View Camera::CurrentView() const
{
    const QSizeF stage = Stage::Current().Root().size();
    const Pose pose = WorldPose();
    return {.position = pose.position,
        .right = pose.rotation * QVector3D(1, 0, 0),
        .up = pose.rotation * QVector3D(0, 1, 0),
        .forward = pose.rotation * QVector3D(0, 0, 1),
        .focalLength = static_cast<float>(stage.height() / 2 / std::tan(qDegreesToRadians(fieldOfView / 2))),
        .center = QVector2D(stage.width() / 2, stage.height() / 2)};
}

// Returns (x, y, 1) * depth, where x and y are the position on the stage.
QVector3D Camera::View::Project(QVector3D point, float height) const
{
    const QVector3D fromCamera = point - position;
    const float depth = QVector3D::dotProduct(fromCamera, forward);
    const float x = center.x() * depth + focalLength * QVector3D::dotProduct(fromCamera, right);
    const float y = center.y() * depth - focalLength * (QVector3D::dotProduct(fromCamera, up) + height);
    return {x, y, depth};
}

Camera::ScreenPoint Camera::WorldToScreen(Vector3 point) const
{
    const Stage& stage = Stage::Current();
    const View view = CurrentView();
    const auto [ground, height] = GroundAndHeight({point.x, point.y, point.z});
    const QVector3D projected = view.Project(ground, height);
    const float depth = std::max(projected.z(), NearestDepth); // avoids a division by 0 for points beside the camera
    return {.point = stage.Screen().PointOf(stage.Root(), {projected.x() / depth, projected.y() / depth}),
        .depth = projected.z(),
        .pixelsPerTile = static_cast<float>(view.focalLength / depth * stage.PixelsPerUnit())};
}

Vector3 Camera::ScreenToGround(Vector2 point) const
{
    const Stage& stage = Stage::Current();
    const View view = CurrentView();
    const QPointF onStage = stage.Screen().PointIn(stage.Root(), point);
    const QVector3D ray = view.forward * view.focalLength + view.right * (onStage.x() - view.center.x()) -
                          view.up * (onStage.y() - view.center.y());
    const float farthest = FarthestGround / ray.length(); // in lengths of the ray, like `distance`
    const bool hitsGround = ray.y() < 0;                  // false above the horizon
    const float distance = hitsGround ? std::min(-view.position.y() / ray.y(), farthest) : farthest;
    const QVector3D ground = view.position + ray * distance;
    return {ground.x(), 0, ground.z()};
}

void Camera::PlaceAll()
{
    ++pass; // Place skips an object that was already placed in this pass.
    const View view = CurrentView();
    // A figure that turns may enable or disable other objects. This changes the list, so the loop uses an index.
    for (size_t i = 0; i < objects.size(); ++i)
        Place(*objects[i], view);
}

void Camera::OnEnabled()
{
    WorldObject::OnEnabled();
    cameras.push_back(this);
    frames = Platform::Current()
                 .frames.During(FrameStage::Camera)
                 .Subscribe(
                     [this]
                     {
                         if (Current() == this)
                             PlaceAll();
                     });
    ShowWorld(true);
    // A tap may enable the camera between two frames. Without this call, the next picture would lack the world.
    PlaceAll();
}

void Camera::OnDisabled()
{
    WorldObject::OnDisabled();
    std::erase(cameras, this);
    frames.End();
    if (cameras.empty())
        ShowWorld(false);
}

// The object stays out of sight until the next pass places it.
void Camera::Add(WorldObject& object)
{
    objects.push_back(&object);
    object.placement->Set(OutOfSight());
    object.setVisible(true); // The object may still be invisible, if it was disabled while the world was hidden.
}

void Camera::Remove(WorldObject& object) { std::erase(objects, &object); }

// If the object lies inside another world object, places the outer object first, because the position is relative to
// it.
void Camera::Place(WorldObject& object, const View& view)
{
    const bool isDropped = !object.parentItem(); // removed by a Repeater, which will delete the object soon
    const bool isPlaced = object.placedInPass == pass;
    if (isDropped || isPlaced)
        return;

    object.placedInPass = pass;
    auto* above = object.FindAbove<WorldObject>();
    if (above)
        Place(*above, view);
    object.pose = object.PoseBelow(above ? &above->pose : nullptr);

    const QMatrix4x4 onStage = PlacementOf(object, view);
    const QTransform fromParent = object.parentItem()->itemTransform(&Stage::Current().Root(), nullptr);
    object.placement->Set(fromParent.isIdentity() ? onStage : QMatrix4x4(fromParent.inverted()) * onStage);
    UpdateDrawingOrder(object, above, view);
    UpdateFacing(object, view);
}

// Nearer objects are drawn later. `above` is the world object that contains this one, or null.
void Camera::UpdateDrawingOrder(WorldObject& object, const WorldObject* above, const View& view)
{
    object.depth = QVector3D::dotProduct(object.pose.position - view.position, view.forward) + object.sortingOffset;
    // Qt rebuilds the scene after each change of the order. Therefore neighbours must not swap at every small step.
    constexpr float Layer = 0.25f; // tiles
    const float depthOfParent = above ? above->depth : 0;
    object.setZ(std::round((depthOfParent - object.depth) / Layer));
}

void Camera::UpdateFacing(WorldObject& object, const View& view)
{
    const QVector3D forward = object.pose.rotation * QVector3D(0, 0, 1);
    const float sideways = QVector3D::dotProduct(forward, view.right);
    constexpr float Straight = 0.05f; // Below this value, the object keeps looking to the same side as before.
    if (std::abs(sideways) > Straight)
        object.SetFacing(sideways < 0);
}

QMatrix4x4 Camera::PlacementOf(const WorldObject& object, const View& view)
{
    const WorldObject::Pose& pose = object.pose;
    const auto [ground, height] = GroundAndHeight(pose.position);
    const QVector3D foot = view.Project(ground, height);
    if (foot.z() < NearestDepth)
        return OutOfSight(); // The object is behind the camera.

    if (object.isFlat)
        return FlatPlacementOf(pose, view, foot);

    const float tilesPerUnit = pose.scale / WorldObject::UnitsPerTile;
    const QPointF place = OnStage(foot);
    QMatrix4x4 placement;
    placement.translate(place.x(), place.y());
    if (object.pointsForward)
        placement.rotate(ForwardAngleOf(pose, view, place), 0, 0, 1);
    placement.scale(view.focalLength / foot.z() * tilesPerUnit);
    return placement;
}

// Returns the direction in which the object seems to fly on the stage, in degrees. `foot` is its place on the stage.
double Camera::ForwardAngleOf(const Pose& pose, const View& view, QPointF foot)
{
    const float tilesPerUnit = pose.scale / WorldObject::UnitsPerTile;
    const QVector3D pointAhead = pose.position + pose.rotation * QVector3D(0, 0, tilesPerUnit);
    const auto [ground, height] = GroundAndHeight(pointAhead);
    const QPointF direction = OnStage(view.Project(ground, height)) - foot;
    return qRadiansToDegrees(std::atan2(direction.y(), direction.x()));
}

// Returns a matrix with perspective. `foot` is the projected position of the object.
QMatrix4x4 Camera::FlatPlacementOf(const Pose& pose, const View& view, const QVector3D& foot)
{
    const auto [ground, height] = GroundAndHeight(pose.position);
    const float tilesPerUnit = pose.scale / WorldObject::UnitsPerTile;
    const QVector3D oneUnitRight = view.Project(ground + pose.rotation * QVector3D(tilesPerUnit, 0, 0), height);
    const QVector3D oneUnitDown = view.Project(ground - pose.rotation * QVector3D(0, 0, tilesPerUnit), height);
    // All values are divided by the depth of the foot. Each unit to the right adds `right`, each unit down adds `down`.
    const QVector3D origin = foot / foot.z();
    const QVector3D right = (oneUnitRight - foot) / foot.z();
    const QVector3D down = (oneUnitDown - foot) / foot.z();
    // The last row is the depth, which is 1 at the foot. Qt divides x and y by the depth, so that far parts are
    // smaller.
    return QMatrix4x4(right.x(), down.x(), 0, origin.x(), //
        right.y(), down.y(), 0, origin.y(),               //
        0, 0, 1, 0,                                       //
        right.z(), down.z(), 0, 1);
}

}
