#include "Tools.Wanderer/RepeatableRun.h"

#include <QtCore/QHashSeed>
#include <QtCore/QtGlobal>

#include <cstdio>

namespace Wandering
{

void PrepareRepeatableRun()
{
    qputenv("QML_DISABLE_DISK_CACHE", "1"); // The game does not use this cache, either.
    if (!qEnvironmentVariableIsSet("QT_QPA_PLATFORM"))
        qputenv("QT_QPA_PLATFORM", "offscreen");
    if (!qEnvironmentVariableIsSet("TZ"))
        qputenv("TZ", "UTC");
    std::setvbuf(stdout, nullptr, _IOLBF, 0); // Each line is written at once. So no line is lost in a crash.
    QHashSeed::setDeterministicGlobalSeed();
}

}
