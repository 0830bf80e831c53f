#pragma once

#include "Base/Event.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Input/TapGuard.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Host
{

// Feels one finger or the mouse: pressed, then released or canceled. A click follows a release that ends no drag.
// Canceled: the IDragHandler above or the system took the finger over, touch was locked, or the area was switched off.
// A costly one takes something from the player, so a TapGuard may refuse or cancel the press.
class PointerArea : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isPressed READ IsPressed NOTIFY isPressedChanged)
    Q_PROPERTY(bool isCostly READ IsCostly WRITE SetCostly)
    Q_PROPERTY(double readiness READ Readiness NOTIFY readinessChanged)

public:
    // How far, in units of the stage, a finger may slip in a tap.
    static constexpr float LongestSlip = 40;
    static constexpr float LongestSlipBelowDragHandler = 14;

    explicit PointerArea(QQuickItem* parent = nullptr);

    Base::Event<Vector2> OnPressed; // with the screen point
    Base::Event<Vector2> OnReleased;
    Base::Event<Vector2> OnClicked;
    Base::Event<> OnCanceled;
    Base::Event<> OnRefused; // in place of all the others

    bool IsPressed() const { return finger && finger->counts && !finger->isTakenOver; }
    bool IsTakenOver() const { return finger && finger->isTakenOver; } // by the IDragHandler above
    bool IsCostly() const { return guard != nullptr; }
    void SetCostly(bool isCostly, double sight = TapGuard::LeastSight);
    double Sight() const { return guard ? guard->Sight : 0; } // seconds from its first picture until a press counts
    double Readiness() const { return guard ? guard->Readiness() : 1; } // 1: a press counts from now on.
    int Taps() const { return guard ? guard->Taps() : 1; }              // for which the last click stands

Q_SIGNALS:
    void isPressedChanged();
    void readinessChanged();

protected:
    void OnEnabled() override;
    void OnDisabled() override;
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
    bool StopLists() const;
    bool PassGuard();
    void Press(int id, Vector2 point);
    void Move(Vector2 point);
    void HandOver(IDragHandler& handler);
    void LetGo(Vector2 point);
    void Cancel();
    void SetFinger(std::optional<Finger> changed);

    std::optional<Finger> finger;    // None: nothing touches it.
    std::unique_ptr<TapGuard> guard; // of what is costly
};

}
