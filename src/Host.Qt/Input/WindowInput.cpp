#include "Host.Qt/Input/WindowInput.h"

#include "Host.Qt/Scene/Stage.h"
#include "Host/Input/Input.h"

#include <QtCore/QCoreApplication>
#include <QtGui/QPointingDevice>
#include <QtQuick/QQuickItem>
#include <QtQuick/QQuickWindow>

namespace Host
{

namespace
{

bool IsPointing(QEvent::Type type)
{
    switch (type)
    {
    case QEvent::TouchBegin:
    case QEvent::TouchUpdate:
    case QEvent::TouchEnd:
    case QEvent::TouchCancel:
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonRelease:
    case QEvent::MouseButtonDblClick:
    case QEvent::MouseMove:
    case QEvent::Wheel:
        return true;
    default:
        return false;
    }
}

double SecondsOf(const QInputEvent& event) { return event.timestamp() / 1000.0; }

}

WindowInput::WindowInput(const Stage& stage, Input& input)
    : stage(stage),
      input(input),
      lockSubscription(input.OnTouchLockChanged.Subscribe(this, &WindowInput::CancelPresses))
{
    stage.Window().installEventFilter(this);
}

bool WindowInput::eventFilter(QObject*, QEvent* event)
{
    if (isCancelingPresses)
        return false; // CancelPresses has sent this event to the items, which must get it even while touch is locked.

    Base::Guard([&] { Report(*event); });
    const bool isBlocked = input.IsTouchLocked() && IsPointing(event->type());
    if (isBlocked)
        event->accept();
    return isBlocked; // If true, the items do not get the event.
}

void WindowInput::Report(const QEvent& event)
{
    switch (event.type())
    {
    case QEvent::TouchBegin:
    case QEvent::TouchUpdate:
    case QEvent::TouchEnd:
        return ReportTouch(static_cast<const QTouchEvent&>(event));
    case QEvent::TouchCancel:
        input.SetFingerDown(false);
        return lastFinger.reset();
    case QEvent::MouseButtonPress:
    case QEvent::MouseButtonRelease:
    case QEvent::MouseMove:
        return ReportMouse(static_cast<const QMouseEvent&>(event));
    case QEvent::KeyPress:
    case QEvent::KeyRelease:
        return ReportKey(static_cast<const QKeyEvent&>(event));
    case QEvent::FocusOut: // The pressed keys will be released in another window.
        return pressedKeys.clear();
    default:
        return;
    }
}

void WindowInput::ReportTouch(const QTouchEvent& event)
{
    device = event.pointingDevice();
    const auto isDown = [](const QEventPoint& finger) { return finger.state() != QEventPoint::Released; };
    input.SetFingerDown(std::ranges::any_of(event.points(), isDown));
    for (const QEventPoint& finger : event.points())
    {
        const Vector2 point = stage.Screen().FromWindow(finger.scenePosition());
        if (finger.state() == QEventPoint::Pressed)
        {
            // Only the newest finger is followed. An earlier one may be a thumb that rests at the edge.
            lastFinger = finger.id();
            input.AddPress(point, SecondsOf(event));
        }
        else if (lastFinger == finger.id() && finger.state() == QEventPoint::Released)
        {
            lastFinger.reset();
            input.AddTouchEnded(point);
        }
    }
}

void WindowInput::ReportMouse(const QMouseEvent& event)
{
    if (event.source() != Qt::MouseEventNotSynthesized)
        return; // If no item accepts a touch, Qt sends it again as a mouse event.

    input.SetFingerDown(event.buttons().testFlag(Qt::LeftButton));
    if (event.button() != Qt::LeftButton)
        return;

    const Vector2 point = stage.Screen().FromWindow(event.scenePosition());
    if (event.type() == QEvent::MouseButtonRelease)
        input.AddTouchEnded(point);
    else
        input.AddPress(point, SecondsOf(event));
}

void WindowInput::ReportKey(const QKeyEvent& event)
{
    if (event.isAutoRepeat())
        return; // A key that is held down counts only once.

    if (event.type() == QEvent::KeyPress)
    {
        if (!IsRepetition(event))
            pressedKeys.insert(event.key());
        return;
    }

    releasedKey = event.key();
    keyReleaseTime = event.timestamp();
    if (pressedKeys.erase(event.key()) == 0)
        return; // The press was a repetition, or this window did not get it.

    if (event.key() == Qt::Key_Back || event.key() == Qt::Key_Escape)
        input.AddRelease(Key::Back);
    else if (event.key() == Qt::Key_F4)
        input.AddRelease(Key::Developer);
}

// X11 may report the repetitions of a held key as separate releases and presses. Such a press has the same time as the
// release before it.
bool WindowInput::IsRepetition(const QKeyEvent& press) const
{
    const bool hasTime = press.timestamp() != 0; // Some systems do not report the time.
    return hasTime && press.timestamp() == keyReleaseTime && press.key() == releasedKey;
}

// While touch is locked, items get no release. So a pressed item would stay pressed forever if its press were not
// canceled here.
void WindowInput::CancelPresses()
{
    if (!input.IsTouchLocked())
        return; // The lock has ended.

    isCancelingPresses = true;
    if (device)
    {
        QTouchEvent cancel(QEvent::TouchCancel, device.get());
        QCoreApplication::sendEvent(&stage.Window(), &cancel);
    }
    if (QQuickItem* holder = stage.Window().mouseGrabberItem())
        holder->ungrabMouse();
    isCancelingPresses = false;
}

}
