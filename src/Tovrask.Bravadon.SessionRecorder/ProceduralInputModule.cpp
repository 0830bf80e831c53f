#include "Tovrask.Bravadon.SessionRecorder/ProceduralInputModule.h"

#include "Host.Qt/Scene/Stage.h"

#include <QtCore/QCoreApplication>
#include <QtGui/QMouseEvent>
#include <QtQuick/QQuickWindow>

namespace Tovrask::Bravadon::SessionRecorder
{

Host::Vector2 ProceduralInputModule::Way::Position() const
{
    return timeElapsed >= seconds ? to : from + (to - from) * static_cast<float>(timeElapsed / seconds);
}

void ProceduralInputModule::Click(Host::Vector2 to)
{
    Send(QEvent::MouseButtonPress, to);
    Send(QEvent::MouseButtonRelease, to);
}

void ProceduralInputModule::Drag(Host::Vector2 from, Host::Vector2 to, double seconds)
{
    drag = Way{from, to, seconds};
    Send(QEvent::MouseButtonPress, from);
}

void ProceduralInputModule::Step(double seconds)
{
    time += seconds;
    if (!drag)
        return;

    drag->timeElapsed += seconds;
    Send(QEvent::MouseMove, drag->Position());
    if (drag->timeElapsed >= drag->seconds)
        LetGo();
}

void ProceduralInputModule::LetGo()
{
    if (drag)
        Send(QEvent::MouseButtonRelease, std::exchange(drag, std::nullopt)->Position());
}

// Sends the event directly to the window. If the event went through the window system, Qt would treat the real mouse
// button as held down, too.
void ProceduralInputModule::Send(QEvent::Type type, Host::Vector2 position)
{
    const Host::Stage& stage = Host::Stage::Current();
    const QPointF point = stage.Screen().ToWindow(position);
    const Qt::MouseButton changedButton = type == QEvent::MouseMove ? Qt::NoButton : Qt::LeftButton;
    const Qt::MouseButton heldButton = type == QEvent::MouseButtonRelease ? Qt::NoButton : Qt::LeftButton;
    QMouseEvent event(type, point, point, stage.Window().mapToGlobal(point), changedButton, heldButton, Qt::NoModifier);
    event.setTimestamp(std::llround(time * 1000));
    isSending = true;
    QCoreApplication::sendEvent(&stage.Window(), &event);
    isSending = false;
}

}
