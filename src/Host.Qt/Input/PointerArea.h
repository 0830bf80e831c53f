#pragma once

#include "Base/Event.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Input/TapGuard.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Host
{

// An area that reacts to one finger or the mouse. Each press ends with a release or is canceled. A release without a
// drag is also a click.
// A press is canceled if the IDragHandler above or the system takes over the finger, if touch is locked, or if the area
// is switched off.
// A tap on a costly area takes something from the player. So a TapGuard may refuse or cancel the press there.
class PointerArea : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isPressed READ IsPressed NOTIFY isPressedChanged)
    Q_PROPERTY(bool isCostly READ IsCostly WRITE SetCostly)
    Q_PROPERTY(double readiness READ Readiness NOTIFY readinessChanged)

public:
    // How far a finger may move during a tap, in units of the stage.
    static constexpr float LongestSlip = 40;
    static constexpr float LongestSlipBelowDragHandler = 14;

    explicit PointerArea(QQuickItem* parent = nullptr);

    Base::Event<Vector2> OnPressed; // The argument is the finger's screen point.
    Base::Event<Vector2> OnReleased;
    Base::Event<Vector2> OnClicked;
    Base::Event<> OnCanceled;
    Base::Event<> OnRefused; // raised instead of all other events if the TapGuard refuses the press

    bool IsPressed() const { return finger && finger->isAccepted && !finger->isTakenOver; }
    bool IsTakenOver() const { return finger && finger->isTakenOver; } // true if the IDragHandler above has the finger
    bool IsCostly() const { return guard != nullptr; }
    void SetCostly(bool isCostly, double sightSeconds = TapGuard::LeastSight);
    // seconds that the area must be visible before a press counts
    double Sight() const { return guard ? guard->Sight : 0; }
    double Readiness() const { return guard ? guard->Readiness() : 1; } // 1 if a press counts now
    // 2 if the last click includes the tap before it, otherwise 1
    int Taps() const { return guard ? guard->Taps() : 1; }

Q_SIGNALS:
    void isPressedChanged();
    void readinessChanged();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
    void touchEvent(QTouchEvent* event) override;
    void touchUngrabEvent() override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent*) override {} // Qt sends this in addition to a press.
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override;
    void wheelEvent(QWheelEvent* event) override;

private:
    struct Finger
    {
        int id;
        PointerDrag drag;
        bool isAccepted = true; // if false, only an IDragHandler gets the finger's events
        bool isDragging = false;
        bool isTakenOver = false;
        ScenePointer<> dragHandler{}; // the handler that has taken over the finger

        void Call(void (IDragHandler::*handle)(const PointerDrag&)) const;
    };

    bool IsHeldByMouse() const;
    bool StopLists() const;
    bool TryPassGuard();
    void Press(int id, Vector2 point);
    void Move(Vector2 point);
    void HandOver(IDragHandler& handler);
    void LetGo(Vector2 point);
    void Cancel();
    void SetFinger(std::optional<Finger> newFinger);

    std::optional<Finger> finger;    // empty if no finger or mouse holds the area
    std::unique_ptr<TapGuard> guard; // null if the area is not costly
};

}
