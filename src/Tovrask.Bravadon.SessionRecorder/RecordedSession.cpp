#include "Tovrask.Bravadon.SessionRecorder/RecordedSession.h"

#include "Host/Files.h"
#include "Host/Platform.h"

namespace Tovrask::Bravadon::SessionRecorder
{

RECORD(TouchData, Record,
    FIELD(NormalizedPositionX, "pX"),
    FIELD(NormalizedPositionY, "pY"),
    FIELD(Time, "t"))

RECORD(GestureData, Record,
    FIELD(Start, "s"),
    FIELD(End, "e"))

RECORD(RecordedSession, Record,
    FIELD(Gestures, "g"),
    FIELD(ScreenWidth, "sW"),
    FIELD(ScreenHeight, "sH"),
    FIELD(ScreenOffsetWidth, "sOW"),
    FIELD(ScreenOffsetHeight, "sOH"))

std::string GetSessionPath(const std::string& sessionId, const std::string& kind)
{
    return "SessionReplay/" + sessionId + "_" + kind + ".json";
}

std::string ReadSessionFile(const std::string& sessionId, const std::string& kind)
{
    const std::string path = GetSessionPath(sessionId, kind);
    const auto text = Host::Platform::Current().files->TryRead(path);
    if (!text)
        throw Host::FileNotFoundException("The file " + path + " is missing.");

    return *text;
}

}
