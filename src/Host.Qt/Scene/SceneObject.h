#pragma once

#include "Host.Qt/Scene/Parts.h"
#include "Host/Scene/Geometry.h"
#include "Host/Scene/ISceneObject.h"

#include <QtQuick/QQuickItem>

#include <optional>

namespace Host
{

// A part of a screen. Templates place it and views derive from it. Switch it with `active`, not with `visible`:
// only then its hooks run. Classes for templates name their base with its namespace (Host::SceneObject), or qmllint
// does not know it.
class SceneObject : public QQuickItem, public ISceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool active READ IsActive WRITE SetActive NOTIFY activeChanged)

public:
    explicit SceneObject(QQuickItem* parent = nullptr);
    ~SceneObject() override;

    std::string Name() const override; // the objectName, else the class
    ISceneObject* Parent() const override;
    std::vector<ISceneObject*> Children() const override;
    void SetParent(ISceneObject* parent, Placement placement) override;
    void MoveTo(QQuickItem& parent, Placement placement);

    // Places the object by hand, with y upwards and all points as fractions of a rectangle: (0, 0) is its lower left
    // corner. The pivot, a point of the object, lies at the anchor, a point of the parent, plus the anchored position
    // in units. Pivot and anchor are the centres unless set. The place follows when one of the rectangles changes its
    // size.
    Vector2 AnchoredPosition() const;
    void SetAnchoredPosition(Vector2 position);
    void SetPivot(Vector2 pivot);
    void SetAnchor(Vector2 anchor) { SetAnchors(anchor, anchor); }
    void SetAnchors(Vector2 lower, Vector2 upper); // Where they differ, the object fills what lies between them.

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
    void SetAnchors(const Anchors& changed);
    void Arrange();
    void FollowParent();

    std::optional<Anchors> anchors; // None: the template places it.
    QMetaObject::Connection parentWidth;
    QMetaObject::Connection parentHeight;
};

}
