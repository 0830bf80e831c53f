#pragma once

#include "Base/Event.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Scene/SceneObject.h"

#include <functional>

namespace Host
{

struct Frame;

// Shows a part of larger content. Fingers, the mouse wheel and code scroll it along one axis. After a finger is lifted,
// the content glides on. If it was pulled beyond an end, it springs back.
//   ScrollArea { width: 720; height: 120; content: cards; Row { id: cards; ... } }
class ScrollArea : public Host::SceneObject, public IDragHandler
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Qt::Orientation orientation MEMBER orientation) // the direction in which the content scrolls
    // Centres content that is smaller than the area. Otherwise such content lies at the start.
    Q_PROPERTY(bool isCentered MEMBER isCentered)
    // The scroll position, from 0 at the start to 1 at the end. It stays the same when the window is resized. A chat
    // begins with 1. If a smaller window can no longer show all messages, the last ones are visible.
    Q_PROPERTY(double relativePosition MEMBER relativePosition)
    // If true, the content in the middle of the area stays there after a resize. `relativePosition` may then change.
    Q_PROPERTY(bool keepsMiddle MEMBER keepsMiddle)

public:
    explicit ScrollArea(QQuickItem* parent = nullptr);

    Base::Event<> OnScrollBegan; // raised when the player begins to drag or turns the wheel
    Base::Event<> OnScrollEnded; // raised when the player stops dragging, and after each step of the wheel
    Base::Event<> OnMoved;       // raised when the scroll position has changed

    // The scroll position in units: how much of the content is hidden before the visible part.
    double Position() const { return position; }
    double LastPosition() const;
    void SetPosition(double newPosition);
    void GlideTo(double target, double seconds, std::function<void()> onArrived = {}); // overshoots, then moves back
    void StopScrolling();
    // Ends a movement that a finger has started. Content that was pulled beyond an end goes back at once.
    void EndInertia();

    bool HandlePress() override;
    void HandleBeginDrag(const PointerDrag& drag) override;
    void HandleDrag(const PointerDrag& drag) override;
    void HandleEndDrag(const PointerDrag& drag) override;

protected: // Overrides in derived classes must also call these functions.
    void OnEnabled() override;
    void OnDisabled() override;
    void wheelEvent(QWheelEvent* event) override;

    bool IsVertical() const { return orientation == Qt::Vertical; }
    double ViewSize() const { return IsVertical() ? height() : width(); }
    double ContentSize() const;
    void PlaceAlong(QQuickItem& item, double place) const; // sets the item's place in the scroll direction

    OPTIONAL_PART(QQuickItem, content) // A derived class may create the content itself.

private:
    struct Glide
    {
        double start;
        double target;
        double seconds;
        double passed = 0;
        std::function<void()> onArrived;
    };

    void PrepareMove();
    void Step(const Frame& frame);
    void AdjustToSize();
    void KeepMiddle(double oldSize);
    void KeepRelativePosition();
    void RememberRelativePosition();
    void MeasureVelocity(double seconds);
    void StepGlide(double seconds);
    void StepInertia(double seconds);
    void MoveTo(double newPosition);
    bool IsBeyondEnd() const { return position < 0 || position > LastPosition(); }
    bool IsScrolledBy(const PointerDrag& drag) const { return activeDrag && activeDrag->finger == drag.finger; }
    // the point's position in the scroll direction, in units; grows towards the start of the content
    double Along(Vector2 point) const;

    Qt::Orientation orientation = Qt::Horizontal;
    bool isCentered = false;
    bool keepsMiddle = false;

    double position = 0;
    double relativePosition = 0;
    double sizeInLastFrame = 0;
    double endInLastFrame = 0;             // LastPosition() in the last frame
    double velocity = 0;                   // units a second
    std::optional<PointerDrag> activeDrag; // the drag that scrolls the area; null if no finger drags
    double positionInLastFrame = 0;        // only used during a drag
    std::optional<Glide> glide;
    Base::Subscription frames;
};

}
