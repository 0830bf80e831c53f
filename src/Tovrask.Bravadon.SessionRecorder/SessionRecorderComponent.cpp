#include "Tovrask.Bravadon.SessionRecorder/SessionRecorderComponent.h"

#include "Base/JsonText.h"
#include "Host.Qt/Scene/Stage.h"
#include "Host.Qt/Scrolling/Inertia.h"
#include "Host/Files.h"
#include "Host/Platform.h"

#include <cmath>

namespace Tovrask::Bravadon::SessionRecorder
{

using Host::Platform;

namespace
{

constexpr const char* UserState = "UserState";
constexpr const char* Session = "Session";

// Returns false if a recorded width or height is impossible. Such a recording is refused, because a replay gives the
// game the shape of the recorded screen.
bool IsPossibleScreenSide(float pixels, float pixelsOutsideSafeArea)
{
    constexpr float Least = 100;
    constexpr float Most = 20000;
    // Only a damaged file has a negative number of pixels outside the safe area.
    return pixels >= Least && pixels <= Most && std::abs(pixelsOutsideSafeArea) < pixels;
}

}

SessionRecorderComponent::~SessionRecorderComponent() { EndRecording(); }

// An object makes only one recording, so the list of touches and the elapsed time are still empty.
void SessionRecorderComponent::StartRecording(const std::string& userState)
{
    startTime = DateTime::Now();
    Platform::Current().files->Write(GetSessionPath(CurrentSessionId(), UserState), userState);

    for (const auto& listener : listeners)
        listener->StartListening(CurrentSessionId());
    Host::Input& input = Platform::Current().input;
    subscriptions.push_back(input.OnTouchBegan.Subscribe(this, &SessionRecorderComponent::StartGesture));
    subscriptions.push_back(input.OnTouchEnded.Subscribe(this, &SessionRecorderComponent::EndGesture));
    // The time advances at the end of a frame. So a touch gets the time at which the previous frame ended. A replayed
    // touch is sent at that time, too.
    subscriptions.push_back(
        Platform::Current()
            .frames.During(Host::FrameStage::Render)
            .Subscribe([this](const Host::Frame& frame) { timeElapsed += frame.unscaledDuration; }));
    Host::Inertia::IsOn = false; // With inertia, a replay would scroll to slightly different positions.
    recording = true;
}

void SessionRecorderComponent::Stop()
{
    if (!recording)
        return;

    EndRecording();
    for (const auto& listener : listeners)
        listener->SaveData(CurrentSessionId());

    const Host::Screen& screen = Host::Stage::Current().Screen();
    auto session = New<RecordedSession>();
    session->Gestures = sessionTouches;
    session->ScreenWidth = screen.Size().x;
    session->ScreenHeight = screen.Size().y;
    session->ScreenOffsetWidth = screen.Size().x - screen.SafeArea().width;
    session->ScreenOffsetHeight = screen.Size().y - screen.SafeArea().height;
    Platform::Current().files->Write(GetSessionPath(CurrentSessionId(), Session), IndentJson(WriteJson(session)));
}

// Does not store the recording, because the destructor also calls this function for an unfinished recording.
void SessionRecorderComponent::EndRecording()
{
    if (!std::exchange(recording, false))
        return;

    subscriptions.clear();
    Host::Inertia::IsOn = true;
    for (const auto& listener : listeners)
        listener->StopListening();
}

void SessionRecorderComponent::StartGesture(Host::Vector2 position)
{
    currentGesture = New<GestureData>();
    currentGesture->Start = NewTouch(position);
}

void SessionRecorderComponent::EndGesture(Host::Vector2 position)
{
    if (!currentGesture)
        return; // The gesture began before the recording.

    currentGesture->End = NewTouch(position);
    sessionTouches.Add(std::exchange(currentGesture, nullptr));
}

Ref<TouchData> SessionRecorderComponent::NewTouch(Host::Vector2 position) const
{
    const Host::Rectangle safe = Host::Stage::Current().Screen().SafeArea();
    auto touch = New<TouchData>();
    touch->NormalizedPositionX = (position.x - safe.x) / safe.width;
    touch->NormalizedPositionY = (position.y - safe.y) / safe.height;
    touch->Time = TimeSpan::FromMilliseconds(std::round(timeElapsed * 1000));
    return touch;
}

std::vector<std::string> SessionRecorderComponent::GetAllSessionId()
{
    const std::string mark = std::string("_") + Session;

    std::vector<std::string> ids;
    for (const std::string& file : Platform::Current().files->List("SessionReplay"))
    {
        if (file.find(mark) == file.npos)
            continue;

        std::string id = file.substr(0, file.rfind('.')); // such as "2025-03-7-14-05-09_Session"
        while (id.find(mark) != id.npos)
            id.erase(id.find(mark), mark.size());
        ids.push_back(id);
    }
    return ids;
}

std::string SessionRecorderComponent::LoadSessionUserData(const std::string& sessionId)
{
    return ReadSessionFile(sessionId, UserState);
}

Ref<RecordedSession> SessionRecorderComponent::LoadSessionData(const std::string& sessionId)
{
    const auto session = ReadSessionRecord<RecordedSession>(sessionId, Session);
    const auto isWhole = [](const Ref<GestureData>& gesture) { return gesture && gesture->Start && gesture->End; };
    if (!session || !IsPossibleScreenSide(session->ScreenWidth, session->ScreenOffsetWidth) ||
        !IsPossibleScreenSide(session->ScreenHeight, session->ScreenOffsetHeight) ||
        !std::ranges::all_of(session->Gestures, isWhole))
        throw FormatException("The file " + GetSessionPath(sessionId, Session) + " contains no session.");

    return session;
}

}
