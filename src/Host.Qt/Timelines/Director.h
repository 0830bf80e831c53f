#pragma once

#include "Base/Event.h"
#include "Host.Qt/Scene/SceneObject.h"
#include "Host.Qt/Timelines/Expectations.h"
#include "Host.Qt/Timelines/ITimeControl.h"
#include "Host.Qt/Timelines/Track.h"

#include <map>
#include <string_view>

namespace Host
{

struct Frame;

// Plays a timeline:
//   Director {
//       id: hit
//       asset: Timeline { PropertyTrack { target: body; property: "rotation"; keys: [0, 0, 0.1, 20, 0.3, 0] } }
//   }
// It stops when it becomes inactive, and starts only while it is active.
class Director : public Host::SceneObject, public Host::ITimeControl
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Timeline* asset READ Asset WRITE SetAsset)
    Q_PROPERTY(EndMode endMode MEMBER endMode)
    Q_PROPERTY(Clock clock MEMBER clock)
    Q_PROPERTY(double initialTime MEMBER initialTime)
    Q_PROPERTY(double speed MEMBER speed)
    Q_PROPERTY(bool playsWhenEnabled MEMBER playsWhenEnabled)

public:
    enum EndMode
    {
        None, // The director stops.
        Hold, // The director continues to show the last moment.
        Rest, // The director pauses at the last moment.
        Loop
    };
    Q_ENUM(EndMode)

    enum Clock
    {
        Game,     // Time passes with the game's time scale.
        Unscaled, // Time also passes while the game is paused.
        Manual    // Time does not pass by itself. Code calls Advance or SetTime.
    };
    Q_ENUM(Clock)

    explicit Director(QQuickItem* parent = nullptr) : SceneObject(parent)
    {
        setVisible(false); // Qt prepares all visible items for drawing, and there are hundreds of directors.
    }

    Base::Event<Director*> OnPlayed;
    Base::Event<Director*> OnPaused;
    // raised when the director stops: at its end, by Stop, or because it becomes inactive
    Base::Event<Director*> OnStopped;

    EndMode endMode = None;
    Clock clock = Game;
    double initialTime = 0; // the director's time before its first start and after each stop
    double speed = 1;
    bool playsWhenEnabled = false;

    Timeline* Asset() const { return asset; }
    void SetAsset(Timeline* timeline);

    double Time() const { return time; }
    // Call Evaluate to show this time at once. Otherwise, a playing director shows it in the next frame.
    void SetTime(double seconds);
    double Duration() const;
    bool IsPlaying() const { return state == State::Playing; }
    bool IsPaused() const { return state == State::Paused; }

    void Play(); // Starts, or resumes.
    void Pause();
    void PauseAt(double seconds); // Shows this moment. Signals at exactly this time are skipped.
    void Stop();
    void TryStop();                          // stops only if it is playing, not if it is paused
    void Evaluate(double passedSeconds = 0); // shows the current time at once
    void Advance(double seconds); // Moves the time forward, as a frame does. For directors with a manual clock.
    void Rebuild();               // continues with new mixers for all tracks that are not muted

    void PlayFromStart(bool rebuilds = false);
    void PlayFromStartWithDelay(double seconds); // Shows the first moment during the delay.
    void PlayWithDelay(double seconds);
    void PlayWithSpeed(double newSpeed);
    void PlayInstant();  // shows the last moment, but neither starts nor stops
    void StopAndReset(); // Shows the first moment.

    // These functions apply to all tracks with this name, at any depth.
    void SetBinding(std::string_view trackName, QObject* target); // replaces the tracks' own target; may be null
    void SetTrackMuteStatus(std::string_view trackName, bool isMuted);
    void MuteTrack(std::string_view trackName) { SetTrackMuteStatus(trackName, true); }
    void UnmuteTrack(std::string_view trackName) { SetTrackMuteStatus(trackName, false); }
    void MuteTrackInstance(std::string_view trackName); // The tracks are muted until the next Rebuild.
    std::vector<Track*> FindTracks(std::string_view trackName) const;

    template<class T>
    T& GetTrack(std::string_view trackName) const // Throws if the track is missing or has another type.
    {
        return *Base::As<T>(&FirstTrack(trackName));
    }

    template<class T>
    T* GetClip(std::string_view trackName, std::string_view clipName) const // null if the clip has another type
    {
        return dynamic_cast<T*>(&FirstClip(trackName, clipName));
    }

    Expectations& MustHave() { return expectations; } // the parts of the timeline that code needs

    void StartControl() override;
    void SetControlTime(double seconds, double passedSeconds) override;
    void StopControl() override;

Q_SIGNALS: // Templates can handle these signals, for example with onStopped: glow.active = false
    void played();
    void paused();
    void stopped();

protected: // Overrides in derived classes must also call these functions.
    void OnCreated() override;
    void OnEnabled() override;
    void OnDisabled() override;

private:
    enum class State
    {
        Stopped,
        Paused,
        Playing
    };
    class Graph;

    Timeline& NeedAsset() const;
    Track& FirstTrack(std::string_view trackName) const;
    Clip& FirstClip(std::string_view trackName, std::string_view clipName) const;

    void EnsureGraph();
    void Rewind(); // Sets the time to 0. After the next stop, the time is 0 again.
    void Step(const Frame& frame);
    void StartNextRound(double reachedTime, double passedSeconds);
    bool Show(double passedSeconds); // returns false if a mixer interrupts it
    void EndGraph();

    QPointer<Timeline> asset;
    std::map<const Track*, QPointer<QObject>> bindings;
    std::shared_ptr<Graph> graph; // Null until it is built.
    Expectations expectations;
    State state = State::Stopped;
    double time = 0;
    double delay = 0;
    Clock clockBefore = Game; // restored when another timeline no longer controls this one
    Base::Subscription frames;
};

}
