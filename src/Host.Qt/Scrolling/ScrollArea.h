#pragma once

#include "Base/Event.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Scene/SceneObject.h"

#include <functional>

namespace Host
{

struct Frame;

// Shows a part of something larger. Fingers, the mouse's wheel and code move it along one axis. Let go, it glides on,
// and springs back from beyond its ends.
//   ScrollArea { width: 720; height: 120; content: cards; Row { id: cards; ... } }
class ScrollArea : public Host::SceneObject, public IDragHandler
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Qt::Orientation orientation MEMBER orientation) // of the movement
    Q_PROPERTY(bool isCentered MEMBER isCentered) // what is smaller than the area; else it lies at the start
    // Of what is hidden, so much lies before the area, from 0 to 1. It stays when the window changes its size. A list
    // that grows at its end begins with 1.
    Q_PROPERTY(double share MEMBER share)
    Q_PROPERTY(bool keepsMiddle MEMBER keepsMiddle) // Instead, what lies in the area's middle stays there.

public:
    explicit ScrollArea(QQuickItem* parent = nullptr);

    Base::Event<> OnScrollBegan; // The player has taken hold of it, or turns the wheel.
    Base::Event<> OnScrollEnded; // That has ended.
    Base::Event<> OnMoved;       // It shows another part.

    // How many units of the content lie before the area.
    double Position() const { return position; }
    double LastPosition() const;
    void SetPosition(double changed);
    void GlideTo(double target, double seconds, std::function<void()> onArrived = {}); // a little too far, and back
    void StopScrolling();

    bool HandlePress() override;
    void HandleBeginDrag(const PointerDrag& drag) override;
    void HandleDrag(const PointerDrag& drag) override;
    void HandleEndDrag(const PointerDrag& drag) override;

protected: // Classes that derive from it call these, too.
    void OnEnabled() override;
    void OnDisabled() override;
    void wheelEvent(QWheelEvent* event) override;

    bool IsVertical() const { return orientation == Qt::Vertical; }
    double ViewSize() const { return IsVertical() ? height() : width(); } // along the axis
    double ContentSize() const;

    OPTIONAL_PART(QQuickItem, content) // Whoever derives from it may make it.

private:
    struct Glide
    {
        double start;
        double target;
        double seconds;
        double passed = 0;
        std::function<void()> onArrived;
    };

    void Step(const Frame& frame);
    void FollowSize();
    void RememberShare();
    void StepGlide(double seconds);
    void StepAlone(double seconds);
    void MoveTo(double changed);
    bool IsHeldBy(const PointerDrag& drag) const { return held && held->finger == drag.finger; }
    double Along(Vector2 point) const; // in units, towards the start of the content

    Qt::Orientation orientation = Qt::Horizontal;
    bool isCentered = false;
    bool keepsMiddle = false;

    double position = 0;
    double share = 0;
    double sizeBefore = 0;           // of the area, in the last frame
    double lastBefore = 0;           // the same of its last position
    double velocity = 0;             // units a second
    std::optional<PointerDrag> held; // where the finger is
    double positionBefore = 0;       // in the last frame, while it is held
    std::optional<Glide> glide;
    Base::Subscription frames;
};

}
