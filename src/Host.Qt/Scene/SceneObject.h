#pragma once

#include "Host.Qt/Scene/Parts.h"
#include "Host/Scene/Geometry.h"
#include "Host/Scene/ISceneObject.h"

#include <QtQuick/QQuickItem>

#include <optional>

namespace Host
{

// A part of a screen. Templates place it, and views derive from it. Switch it on and off with `active`, not with
// `visible`, because only `active` runs the hooks.
// Classes for templates must name their base with its namespace (Host::SceneObject). Otherwise qmllint does not find
// the base.
class SceneObject : public QQuickItem, public ISceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool active READ IsActive WRITE SetActive NOTIFY activeChanged)

public:
    explicit SceneObject(QQuickItem* parent = nullptr);
    ~SceneObject() override;

    std::string Name() const override; // the objectName, or the class if there is none
    ISceneObject* Parent() const override;
    std::vector<ISceneObject*> Children() const override;
    void SetParent(ISceneObject* parent, Placement placement) override;
    void MoveTo(QQuickItem& parent, Placement placement);

    // Places the object from code, not from the template. y grows upwards. Pivot and anchor are fractions of a
    // rectangle, and (0, 0) is its lower left corner. The pivot is a point of the object, and the anchor is a point of
    // the parent. The pivot is placed at the anchor plus the anchored position, which is in units.
    // By default, pivot and anchor are the centres. If one of the rectangles is resized, the object is placed again.
    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);
    void SetPivot(Vector2 pivot);
    void SetAnchor(Vector2 anchor) { SetAnchors(anchor, anchor); }
    void SetAnchors(Vector2 lower, Vector2 upper); // If the anchors differ, the object fills the space between them.

Q_SIGNALS:
    void activeChanged();

protected:
    void ShowActive() override;
    void Release() override;

    bool event(QEvent* event) override;
    void componentComplete() override;
    void itemChange(ItemChange change, const ItemChangeData& data) override;
    void geometryChange(const QRectF& now, const QRectF& before) override;

private:
    struct Anchors
    {
        Vector2 lower{0.5f, 0.5f};
        Vector2 upper{0.5f, 0.5f};
        Vector2 pivot{0.5f, 0.5f};
        Vector2 position;
    };

    void JoinParent();
    Anchors CurrentAnchors() const;
    void SetAnchors(const Anchors& newAnchors);
    void Arrange();
    void ConnectToParentSize();

    std::optional<Anchors> anchors; // null if the template places the object
    QMetaObject::Connection parentWidth;
    QMetaObject::Connection parentHeight;
};

// Returns the item itself if it is a scene object, otherwise the nearest scene object above it, or null.
ISceneObject* NearestSceneObject(QQuickItem* item);

}
