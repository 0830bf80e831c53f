#pragma once

#include "Base/Event.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Host
{

// Feels one finger or the mouse: pressed, then released or canceled. A click follows a release that ends no drag.
// Canceled: the IDragHandler above took the finger over, touch was locked, or the area was switched off.
//
// A costly one takes something from the player. It refuses a press that was meant for something else: one that follows
// another at once, or comes before anybody can have seen what lies there. Whoever was a little too quick only taps
// again. A flat hand does not click it: other fingers follow the first. Taps in a row keep a pace that the eye can
// follow.
class PointerArea : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isPressed READ IsPressed NOTIFY isPressedChanged)
    Q_PROPERTY(bool isCostly READ IsCostly WRITE SetCostly)

public:
    // Seconds, for what is costly.
    static constexpr double LeastSight = 1;
    static constexpr double LeastPause = 0.5;
    static constexpr double LeastPace = 0.4; // Three flashes a second are the most that everybody can bear.

    // How far, in units of the stage, a finger may slip in a tap.
    static constexpr float LongestSlip = 40;
    static constexpr float LongestSlipBelowDragHandler = 14;

    explicit PointerArea(QQuickItem* parent = nullptr);

    Base::Event<Vector2> OnPressed; // all with the screen point
    Base::Event<Vector2> OnReleased;
    Base::Event<Vector2> OnClicked;
    Base::Event<> OnCanceled;
    Base::Event<> OnRefused; // in place of all the others

    bool IsPressed() const { return finger && finger->counts && !finger->isTakenOver; }
    bool IsCostly() const { return isCostly; }
    void SetCostly(bool costly) { isCostly = costly; }

Q_SIGNALS:
    void isPressedChanged();

protected:
    void OnEnabled() override;
    void touchEvent(QTouchEvent* event) override;
    void touchUngrabEvent() override;
    void mousePressEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent*) override {} // It follows a press that counts already.
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override;
    void wheelEvent(QWheelEvent* event) override;

private:
    struct Finger
    {
        int id;
        PointerDrag way;
        bool counts = true; // Else only an IDragHandler hears of it.
        bool isDragging = false;
        bool isTakenOver = false;
        ScenePointer<> dragHandler{}; // that has taken it over

        void Tell(void (IDragHandler::*handle)(const PointerDrag&)) const;
    };

    bool IsHeldByMouse() const;
    bool IsMeantForList() const;
    bool IsMeant();
    void Press(int id, Vector2 point);
    void Move(Vector2 point);
    void HandOver(IDragHandler& handler);
    void LetGo(Vector2 point);
    void Cancel();
    void SetFinger(std::optional<Finger> changed);

    std::optional<Finger> finger; // None: nothing touches it.

    bool isCostly = false;
    double enabledTime = 0;
    int lastPress = 0;    // its number, of all
    bool isAimed = false; // That press was meant for it, though it may have come too early.
    double takenTime = 0; // of the last press that counted
};

}
