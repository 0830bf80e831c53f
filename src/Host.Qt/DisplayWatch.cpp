#include "Host.Qt/DisplayWatch.h"

#include <QtGui/QGuiApplication>
#include <fcntl.h>
#include <poll.h>
#include <unistd.h>

#include <cstdlib>

#if QT_CONFIG(xcb)
#include <X11/Xlib.h> // last, because it defines macros with common names
#endif

namespace Host
{

namespace
{

// Returns -1 if the display does not use X11.
int ConnectionToX11()
{
#if QT_CONFIG(xcb)
    const auto* const x11 = qApp->nativeInterface<QNativeInterface::QX11Application>();
    if (x11 && x11->display()) // If the game runs without a window, x11 may have no display.
        return ConnectionNumber(x11->display());
#endif
    return -1;
}

// Ends the program when the display is lost. Returns when the other end of the pipe is closed.
void WatchConnection(int connection, int pipeEnd)
{
    // poll always reports that the pipe was closed, so no event is requested for `pipeEnd`.
    pollfd watched[] = {{.fd = connection, .events = POLLRDHUP}, {.fd = pipeEnd}};
    while (poll(watched, std::size(watched), /*timeout=*/-1) < 0 && errno == EINTR)
        ; // A signal has interrupted poll.
    const bool isDisplayLost = watched[0].revents != 0;
    if (isDisplayLost)
        std::_Exit(EXIT_FAILURE); // Does not wait for other threads, because the drawing thread may hang.
}

}

DisplayWatch::DisplayWatch() : DisplayWatch(ConnectionToX11()) {}

DisplayWatch::DisplayWatch(int connection)
{
    if (connection < 0)
        return;
    if (pipe2(pipeEnds, O_CLOEXEC) != 0)
        return; // The game also runs without this thread.

    thread = std::thread(WatchConnection, connection, pipeEnds[0]);
}

DisplayWatch::~DisplayWatch()
{
    if (!thread.joinable())
        return;

    close(pipeEnds[1]); // ends the thread
    thread.join();
    close(pipeEnds[0]);
}

}
