#pragma once

#include "Host/Platform.h"
#include "Host/Scene/Geometry.h"

#include <QtCore/QEvent>

#include <optional>

namespace Tovrask::Bravadon::SessionRecorder
{

// A simulated finger. The window treats its touches like real ones.
class ProceduralInputModule
{
public:
    void Click(Host::Vector2 to);
    void Drag(Host::Vector2 from, Host::Vector2 to, double seconds); // Each Step continues the drag.

    void Step(double seconds); // Call this even without a drag, because it sets the time of the next touches.
    void LetGo();              // Lifts the finger at its current position if it is down.

    bool IsDragging() const { return drag.has_value(); }
    bool IsSending() const { return isSending; } // true while the window receives an event from this object

private:
    struct Way
    {
        Host::Vector2 from;
        Host::Vector2 to;
        double seconds;
        double timeElapsed = 0;

        Host::Vector2 Position() const;
    };

    void Send(QEvent::Type type, Host::Vector2 position);

    std::optional<Way> drag;
    double time = Host::Platform::Current().frames.Current().realTime;
    bool isSending = false;
};

}
