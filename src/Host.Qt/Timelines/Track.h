#pragma once

#include <QtCore/QObject>
#include <QtCore/QPointer>
#include <QtQml/QQmlListProperty>
#include <QtQml/qqmlregistration.h>

#include <memory>
#include <span>
#include <vector>

namespace Host
{

class Director;
class Mixer;

// What happens on a track for some time. All times are in seconds.
class Clip : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(double start MEMBER start)
    Q_PROPERTY(double duration MEMBER duration)
    Q_PROPERTY(double fadeIn MEMBER fadeIn)
    Q_PROPERTY(double fadeOut MEMBER fadeOut)
    Q_PROPERTY(bool holdsBefore MEMBER holdsBefore) // also active since the end of the clip before it
    Q_PROPERTY(bool holdsAfter MEMBER holdsAfter)   // also active until the next one starts

public:
    QString name;
    double start = 0;
    double duration = 1;
    double fadeIn = 0; // while its weight rises from 0 to 1
    double fadeOut = 0;
    bool holdsBefore = false;
    bool holdsAfter = false;

    double End() const { return start + duration; }
};

// Moves one object while a director plays. Templates place clips on it; what they do is up to the kind of track.
class Track : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use one of the kinds of track.")
    Q_PROPERTY(QString name MEMBER name)      // by which code finds it
    Q_PROPERTY(bool isMuted MEMBER isMuted)   // Left out from the next rebuild on.
    Q_PROPERTY(QObject* target MEMBER target) // what it moves, unless the director binds another
    Q_PROPERTY(QQmlListProperty<Host::Clip> clips READ ClipList)
    Q_CLASSINFO("DefaultProperty", "clips")

public:
    QString name;
    bool isMuted = false;
    QPointer<QObject> target;

    const QList<Clip*>& Clips() const { return clips; }
    const QList<Track*>& Tracks() const { return tracks; } // those below it

    virtual double Duration() const; // until the end of its last clip, or of those below it
    virtual std::unique_ptr<Mixer> MakeMixer(Director& director); // None: it has nothing to do.
    virtual std::string Fault() const { return {}; } // why it cannot work as its author made it; empty when it can

protected:
    QQmlListProperty<Clip> ClipList() { return {this, &clips}; }

    QList<Clip*> clips;
    QList<Track*> tracks;
};

// Tracks that are muted as one.
class GroupTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QQmlListProperty<Host::Track> tracks READ TrackList)
    Q_CLASSINFO("DefaultProperty", "tracks")

private:
    QQmlListProperty<Track> TrackList() { return {this, &tracks}; }
};

// All that a director plays.
class Timeline : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(double duration READ Duration WRITE SetDuration) // until the end of the last track, unless set
    Q_PROPERTY(QQmlListProperty<Host::Track> tracks READ TrackList)
    Q_CLASSINFO("DefaultProperty", "tracks")

public:
    QString name;

    const QList<Track*>& Tracks() const { return tracks; }
    std::vector<Track*> AllTracks() const; // at any depth, each before those below it
    double Duration() const;
    void SetDuration(double seconds) { duration = seconds; }

private:
    QQmlListProperty<Track> TrackList() { return {this, &tracks}; }

    QList<Track*> tracks;
    double duration = -1; // below 0: not set
};

// A clip in a frame.
struct ClipState
{
    const Clip* clip;
    double time;  // since its start, from 0 to its duration
    float weight; // above 0 while it is active

    bool IsActive() const { return weight > 0; }
    float Progress() const { return static_cast<float>(time / clip->duration); } // 0 at its start, 1 at its end
};

// One frame of a track.
struct TrackFrame
{
    Director& director;
    QObject* target;                  // may be null
    std::span<const ClipState> clips; // all of the track, in its order
    double from;                      // the director's time before this frame
    double time;                      // the director's time now
    double duration;                  // that has passed; 0 when somebody only looks at this time
    double speed;
    bool isSeek;    // The time was set.
    bool isPlaying; // Else the director is paused or only evaluated.

    bool HasPassed(double moment) const { return duration > 0 && moment > from && moment <= time; }
};

// A track at work. Each build of a director's timeline makes new ones.
class Mixer
{
public:
    virtual ~Mixer() = default;

    virtual void Play() {} // The director starts or resumes.
    virtual void Evaluate(const TrackFrame& frame) = 0;
    virtual void Pause() {} // also before it stops
    virtual void Stop() {}  // The last call: undoes what should not stay.
};

}
