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
// It stops when its object is switched off, and does not start before it is switched on.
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
        None, // It stops.
        Hold, // It goes on showing the last moment.
        Rest, // It pauses there.
        Loop
    };
    Q_ENUM(EndMode)

    enum Clock
    {
        Game,     // with the game's time scale
        Unscaled, // also while the game is paused
        Manual    // only Evaluate and Advance
    };
    Q_ENUM(Clock)

    explicit Director(QQuickItem* parent = nullptr) : SceneObject(parent)
    {
        setVisible(false); // Qt prepares all others for drawing, and there are hundreds.
    }

    Base::Event<Director*> OnPlayed;
    Base::Event<Director*> OnPaused;
    Base::Event<Director*> OnStopped; // at its end, by Stop, or switched off

    EndMode endMode = None;
    Clock clock = Game;
    double initialTime = 0; // where it starts after a stop
    double speed = 1;
    bool playsWhenEnabled = false;

    Timeline* Asset() const { return asset; }
    void SetAsset(Timeline* timeline);

    double Time() const { return time; }
    void SetTime(double seconds); // shown by the next frame or Evaluate
    double Duration() const;
    bool IsPlaying() const { return state == State::Playing; }
    bool IsPaused() const { return state == State::Paused; }

    void Play(); // Starts, or resumes.
    void Pause();
    void PauseAt(double seconds); // Shows this moment. What lies exactly there counts as passed.
    void Stop();
    void TryStop();                          // Stops it only when it plays, not when it is paused.
    void Evaluate(double passedSeconds = 0); // Shows its time now.
    void Advance(double seconds);            // Goes on by this much, as a frame does. For one with a manual clock.
    void Rebuild();                          // Goes on with the tracks that are not muted now, each made anew.

    void PlayFromStart(bool rebuilds = false);
    void PlayFromStartWithDelay(double seconds); // Shows the first moment meanwhile.
    void PlayWithDelay(double seconds);
    void PlayWithSpeed(double newSpeed);
    void PlayInstant();  // Shows the last moment; it neither starts nor stops.
    void StopAndReset(); // Shows the first moment.

    // All tracks of this name, at any depth.
    void SetBinding(std::string_view trackName, QObject* target); // what they move instead of their own; may be null
    void SetTrackMuteStatus(std::string_view trackName, bool isMuted);
    void MuteTrack(std::string_view trackName) { SetTrackMuteStatus(trackName, true); }
    void UnmuteTrack(std::string_view trackName) { SetTrackMuteStatus(trackName, false); }
    void MuteTrackInstance(std::string_view trackName); // only until the next rebuild
    std::vector<Track*> FindTracks(std::string_view trackName) const;

    template<class T>
    T& GetTrack(std::string_view trackName) const // Throws when there is none, or another kind.
    {
        return *Base::As<T>(&FirstTrack(trackName));
    }

    template<class T>
    T* GetClip(std::string_view trackName, std::string_view clipName) const // Null when it is another kind.
    {
        return dynamic_cast<T*>(&FirstClip(trackName, clipName));
    }

    Expectations& Expect() { return expectations; } // what code relies on

    void StartControl() override;
    void SetControlTime(double seconds, double passedSeconds) override;
    void StopControl() override;

Q_SIGNALS: // for templates: onStopped: glow.active = false
    void played();
    void paused();
    void stopped();

protected: // Classes that derive from it call these, too.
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

    void Step(const Frame& frame);
    bool Show(double passedSeconds); // Answers whether nothing has come between.
    void EndGraph();

    QPointer<Timeline> asset;
    std::map<const Track*, QPointer<QObject>> bindings;
    std::shared_ptr<Graph> graph; // Null until it is built.
    Expectations expectations;
    State state = State::Stopped;
    double time = 0;
    double delay = 0;
    Clock clockBefore = Game; // while a timeline controls it
    Base::Subscription frames;
};

}
