#pragma once

#include "Base/Event.h"
#include "Host.Qt/Input/IDragHandler.h"
#include "Host.Qt/Scene/SceneObject.h"

namespace Host
{

// Feels one finger or the mouse: pressed, then released or canceled. A click follows a release that ends no drag.
// Canceled: the IDragHandler above took the finger over, touch was locked, or the area was switched off.
class PointerArea : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isPressed READ IsPressed NOTIFY isPressedChanged)

public:
    // How far, in units of the stage, a finger may slip in a tap.
    static constexpr float LongestSlip = 40;
    static constexpr float LongestSlipBelowDragHandler = 14;

    explicit PointerArea(QQuickItem* parent = nullptr);

    Base::Event<Vector2> OnPressed; // all with the screen point
    Base::Event<Vector2> OnReleased;
    Base::Event<Vector2> OnClicked;
    Base::Event<> OnCanceled;

    bool IsPressed() const { return finger && !finger->isTakenOver; }

Q_SIGNALS:
    void isPressedChanged();

protected:
    void touchEvent(QTouchEvent* event) override;
    void touchUngrabEvent() override { Cancel(); }
    void mousePressEvent(QMouseEvent* event) override;
    void mouseDoubleClickEvent(QMouseEvent*) override {} // It follows a press that counts already.
    void mouseMoveEvent(QMouseEvent* event) override;
    void mouseReleaseEvent(QMouseEvent* event) override;
    void mouseUngrabEvent() override { Cancel(); }

private:
    struct Finger
    {
        int id;
        PointerDrag way;
        bool isDragging = false;
        bool isTakenOver = false;
        ScenePointer<> dragHandler{}; // that has taken it over

        void Tell(void (IDragHandler::*handle)(const PointerDrag&)) const;
    };

    void Press(int id, Vector2 point);
    void Move(Vector2 point);
    void HandOver(IDragHandler& handler);
    void LetGo(Vector2 point);
    void Cancel();
    void SetFinger(std::optional<Finger> changed);

    std::optional<Finger> finger; // None: nothing touches it.
};

}
