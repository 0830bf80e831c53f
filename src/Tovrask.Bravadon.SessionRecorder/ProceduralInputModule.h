#pragma once

#include "Host/Platform.h"
#include "Host/Scene/Geometry.h"

#include <QtCore/QEvent>

#include <optional>

namespace Tovrask::Bravadon::SessionRecorder
{

// A finger made of code. The window takes its touches for real ones.
class ProceduralInputModule
{
public:
    void Click(Host::Vector2 to);
    void Drag(Host::Vector2 from, Host::Vector2 to, double seconds); // Goes on with each Step.

    void Step(double seconds); // Also without a drag: its touches have this time.
    void LetGo();              // where it is, if it is down

    bool IsDragging() const { return drag.has_value(); }
    bool IsSending() const { return isSending; } // What arrives in the window at this moment comes from here.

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
