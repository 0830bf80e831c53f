#include "Host.Qt/Scene/SceneObject.h"

#include "Host.Qt/Scene/Remains.h"
#include "Host.Qt/Scene/Stage.h"

#include <QtGui/QTransform>

#include <cmath>

namespace Host
{

namespace
{

// Adds the nearest scene objects below `parent`, including those inside plain items.
void AddSceneObjects(const QQuickItem& parent, std::vector<ISceneObject*>& found)
{
    for (QQuickItem* child : parent.childItems())
    {
        auto* object = qobject_cast<SceneObject*>(child); // A web view's items would crash a dynamic_cast.
        if (!object)
            AddSceneObjects(*child, found);
        else if (!object->HasEnded())
            found.push_back(object);
    }
}

// Returns a point between `lower` and `upper`: `lower` if `share` is 0, and `upper` if it is 1.
Vector2 Between(Vector2 lower, Vector2 upper, Vector2 share)
{
    return {std::lerp(lower.x, upper.x, share.x), std::lerp(lower.y, upper.y, share.y)};
}

}

SceneObject::SceneObject(QQuickItem* parent) : QQuickItem(parent) {}

SceneObject::~SceneObject()
{
    End(); // If Qt deletes the object, this calls OnDisabled and OnDestroyed of the objects below it.
}

std::string SceneObject::Name() const
{
    return objectName().isEmpty() ? metaObject()->className() : objectName().toStdString();
}

ISceneObject* SceneObject::Parent() const { return NearestSceneObject(parentItem()); }

std::vector<ISceneObject*> SceneObject::Children() const
{
    std::vector<ISceneObject*> children;
    AddSceneObjects(*this, children);
    return children;
}

void SceneObject::SetParent(ISceneObject* parent, Placement placement)
{
    MoveTo(parent ? Base::Need(dynamic_cast<QQuickItem*>(parent)) : Stage::Current().Root(), placement);
}

void SceneObject::MoveTo(QQuickItem& parent, Placement placement)
{
    const QPointF origin = transformOriginPoint();
    const QPointF place = position() + origin; // Read now, because a new parent moves objects with anchors.
    const QTransform toNewParent = parentItem() ? parentItem()->itemTransform(&parent, nullptr) : QTransform();

    setParent(&parent); // After this, the old parent no longer deletes the object.
    setParentItem(&parent);
    if (placement == Placement::KeepLocal)
        return;

    // The object keeps its place, size and angle on the screen.
    setPosition(toNewParent.map(place) - origin);
    setScale(scale() * std::sqrt(std::abs(toNewParent.determinant())));
    setRotation(rotation() + qRadiansToDegrees(std::atan2(toNewParent.m12(), toNewParent.m11())));
    if (anchors) // Otherwise Arrange would later move the object to its old position.
        anchors->position = AnchoredPosition();
}

// Returns the anchors with the position where the object is now. The template may have placed the object there.
SceneObject::Anchors SceneObject::CurrentAnchors() const
{
    Anchors current = anchors.value_or(Anchors());
    if (!parentItem())
        return current;

    const Vector2 anchor = Between(current.lower, current.upper, current.pivot);
    const QSizeF parent = parentItem()->size();
    // Anchors count y from the bottom, but Qt counts y from the top.
    current.position.x = x() + current.pivot.x * width() - anchor.x * parent.width();
    current.position.y = parent.height() - y() - (1 - current.pivot.y) * height() - anchor.y * parent.height();
    return current;
}

Vector2 SceneObject::AnchoredPosition() const { return CurrentAnchors().position; }

void SceneObject::SetAnchoredPosition(Vector2 position)
{
    Anchors newAnchors = CurrentAnchors();
    newAnchors.position = position;
    SetAnchors(newAnchors);
}

void SceneObject::SetPivot(Vector2 pivot)
{
    Anchors newAnchors = CurrentAnchors();
    newAnchors.pivot = pivot;
    SetAnchors(newAnchors);
}

void SceneObject::SetAnchors(Vector2 lower, Vector2 upper)
{
    Anchors newAnchors = CurrentAnchors();
    newAnchors.lower = lower;
    newAnchors.upper = upper;
    SetAnchors(newAnchors);
}

void SceneObject::SetAnchors(const Anchors& newAnchors)
{
    const bool hadAnchors = anchors.has_value();
    anchors = newAnchors;
    if (!hadAnchors) // Objects without anchors do not react to the size of their parent.
        ConnectToParentSize();
    Arrange();
}

void SceneObject::Arrange()
{
    const QQuickItem* parent = parentItem();
    if (!anchors || !parent)
        return;

    const auto& [lower, upper, pivot, position] = *anchors;
    if (lower.x != upper.x)
        setWidth((upper.x - lower.x) * parent->width());
    if (lower.y != upper.y)
        setHeight((upper.y - lower.y) * parent->height());

    // Pivot and anchor count y from the bottom, but Qt counts y from the top.
    const Vector2 anchor = Between(lower, upper, pivot);
    setTransformOriginPoint({pivot.x * width(), (1 - pivot.y) * height()});
    setPosition({anchor.x * parent->width() + position.x - pivot.x * width(),
        (1 - anchor.y) * parent->height() - position.y - (1 - pivot.y) * height()});
}

void SceneObject::ConnectToParentSize()
{
    disconnect(parentWidth);
    disconnect(parentHeight);
    if (!anchors || !parentItem())
        return;

    parentWidth = connect(parentItem(), &QQuickItem::widthChanged, this, &SceneObject::Arrange);
    parentHeight = connect(parentItem(), &QQuickItem::heightChanged, this, &SceneObject::Arrange);
}

void SceneObject::ShowActive()
{
    setVisible(IsActive());
    Q_EMIT activeChanged();
}

void SceneObject::Release()
{
    setVisible(false);
    Remains::Add(*this);
}

bool SceneObject::event(QEvent* event)
{
    if (event->type() == QEvent::DeferredDelete)
        End(); // A Loader or Repeater deletes the object. The hooks must run before the destructors of derived classes.
    return QQuickItem::event(event);
}

void SceneObject::componentComplete()
{
    QQuickItem::componentComplete();
    JoinParent();
}

void SceneObject::itemChange(ItemChange change, const ItemChangeData& data)
{
    QQuickItem::itemChange(change, data);
    if (change != ItemParentHasChanged || !data.item)
        return;

    ConnectToParentSize();
    Arrange();
    JoinParent();
}

void SceneObject::geometryChange(const QRectF& now, const QRectF& before)
{
    QQuickItem::geometryChange(now, before);
    if (now.size() != before.size())
        Arrange();
}

// All objects of a template begin together, when the template is complete and joins the scene. An object that is added
// later begins when it is added.
void SceneObject::JoinParent()
{
    if (HasBegun())
        return UpdateEnabled(); // The new parent decides whether the object is enabled.

    const ISceneObject* parent = Parent();
    const bool isInScene = parent ? parent->HasBegun() : window() != nullptr;
    if (isInScene && isComponentComplete())
        Begin();
}

ISceneObject* NearestSceneObject(QQuickItem* item)
{
    for (; item; item = item->parentItem())
    {
        if (auto* object = dynamic_cast<ISceneObject*>(item))
            return object;
    }
    return nullptr;
}

}
