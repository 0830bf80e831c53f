#pragma once

#include "Base/Json.h"

namespace Tovrask::Bravadon::SessionRecorder
{

// The start or the end of a gesture. The position is a fraction of the safe area, counted from the lower left corner.
// So the gesture can be replayed on a screen of any size.
struct TouchData : Record
{
    float NormalizedPositionX = 0;
    float NormalizedPositionY = 0;
    TimeSpan Time; // since the recording began
    RECORD_TYPE
};

// A tap or a drag.
struct GestureData : Record
{
    Ref<TouchData> Start;
    Ref<TouchData> End;
    RECORD_TYPE
};

struct RecordedSession : Record
{
    List<Ref<GestureData>> Gestures;
    float ScreenWidth = 0; // This size and the next three are in pixels.
    float ScreenHeight = 0;
    float ScreenOffsetWidth = 0; // width of the screen outside of the safe area
    float ScreenOffsetHeight = 0;
    RECORD_TYPE
};

// Returns the path of a file of the session, such as "SessionReplay/2025-03-7-14-05-09_Session.json".
std::string GetSessionPath(const std::string& sessionId, const std::string& kind);

// If the file is missing, this throws an error with a message for the developer.
std::string ReadSessionFile(const std::string& sessionId, const std::string& kind);

template<class T>
auto ReadSessionRecord(const std::string& sessionId, const std::string& kind)
{
    const std::string text = ReadSessionFile(sessionId, kind);
    try
    {
        return ReadJson<T>(text);
    }
    catch (const FormatException& error)
    {
        throw FormatException("The file " + GetSessionPath(sessionId, kind) + " is damaged. " + error.Message(),
            std::current_exception());
    }
}

}
