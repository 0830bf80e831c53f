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

}

DisplayWatch::DisplayWatch() : DisplayWatch(ConnectionToX11()) {}

DisplayWatch::DisplayWatch(int connection)
{
    if (connection < 0 || pipe2(end, O_CLOEXEC) != 0)
        return;

    thread = std::thread(
        [connection, end = end[0]]
        {
            // The destructor closes the pipe. poll always reports this, so no event is requested for `end`.
            pollfd watched[] = {{.fd = connection, .events = POLLRDHUP}, {.fd = end}};
            while (poll(watched, std::size(watched), /*timeout=*/-1) < 0 && errno == EINTR)
                ;
            const bool isDisplayLost = watched[0].revents != 0;
            if (isDisplayLost)
                std::_Exit(EXIT_FAILURE); // does not wait for other threads: the one that draws may hang
        });
}

DisplayWatch::~DisplayWatch()
{
    if (!thread.joinable())
        return;

    close(end[1]);
    thread.join();
    close(end[0]);
}

}
