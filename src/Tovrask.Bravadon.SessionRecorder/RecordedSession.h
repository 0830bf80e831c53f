#pragma once

#include "Base/Json.h"

namespace Tovrask::Bravadon::SessionRecorder
{

// One end of a gesture. Its place is a share of the safe area, counted from the lower left corner, so that a device of
// any size can play it.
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
    float ScreenWidth = 0; // all in pixels
    float ScreenHeight = 0;
    float ScreenOffsetWidth = 0; // what the safe area lacks
    float ScreenOffsetHeight = 0;
    RECORD_TYPE
};

// The files of a session, such as "SessionReplay/2025-03-7-14-05-09_Session.json".
std::string GetSessionPath(const std::string& sessionId, const std::string& kind);

// For a file that is missing it throws, with a message for the developer.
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
