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

// A part of a track that is active for some time. All times are in seconds.
class Clip : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(double start MEMBER start)
    Q_PROPERTY(double duration MEMBER duration)
    Q_PROPERTY(double fadeIn MEMBER fadeIn)
    Q_PROPERTY(double fadeOut MEMBER fadeOut)
    Q_PROPERTY(bool holdsBefore MEMBER holdsBefore) // also active before its start, from the end of the previous clip
    Q_PROPERTY(bool holdsAfter MEMBER holdsAfter)   // also active after its end, until the next clip starts

public:
    QString name;
    double start = 0;
    double duration = 1;
    double fadeIn = 0; // the time in which the clip's weight rises from 0 to 1
    double fadeOut = 0;
    bool holdsBefore = false;
    bool holdsAfter = false;

    double End() const { return start + duration; }
};

// Affects one object while a director plays. Templates place clips on a track. The kind of track decides what its clips
// do.
class Track : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use one of the kinds of track.")
    Q_PROPERTY(QString name MEMBER name)    // Code finds the track by this name.
    Q_PROPERTY(bool isMuted MEMBER isMuted) // if true, the next rebuild leaves the track out
    // the object that the track affects, unless the director binds another one
    Q_PROPERTY(QObject* target MEMBER target)
    Q_PROPERTY(QQmlListProperty<Host::Clip> clips READ ClipList)
    Q_CLASSINFO("DefaultProperty", "clips")

public:
    QString name;
    bool isMuted = false;
    QPointer<QObject> target;

    const QList<Clip*>& Clips() const { return clips; }
    const QList<Track*>& Tracks() const { return tracks; } // the tracks below this one

    virtual double Duration() const; // until the last clip ends, on this track or on one below it
    virtual std::unique_ptr<Mixer> MakeMixer(Director& director); // null if the track does nothing
    virtual std::string Fault() const { return {}; } // an error by the template's author; empty if there is none

protected:
    QQmlListProperty<Clip> ClipList() { return {this, &clips}; }

    QList<Clip*> clips;
    QList<Track*> tracks;
};

// A group of tracks that are muted together.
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
    Q_PROPERTY(double duration READ Duration WRITE SetDuration) // by default, until all tracks have ended
    Q_PROPERTY(QQmlListProperty<Host::Track> tracks READ TrackList)
    Q_CLASSINFO("DefaultProperty", "tracks")

public:
    QString name;

    const QList<Track*>& Tracks() const { return tracks; }
    std::vector<Track*> AllTracks() const; // at any depth; each track comes before the tracks below it
    double Duration() const;
    void SetDuration(double seconds) { duration = seconds; }

private:
    QQmlListProperty<Track> TrackList() { return {this, &tracks}; }

    QList<Track*> tracks;
    double duration = -1; // below 0: not set
};

// The state of a clip in one frame.
struct ClipState
{
    const Clip* clip;
    double time;  // seconds since the clip's start, from 0 to its duration
    float weight; // above 0 while the clip is active

    bool IsActive() const { return weight > 0; }
    float Progress() const { return static_cast<float>(time / clip->duration); } // 0 at its start, 1 at its end
};

// One frame of a track.
struct TrackFrame
{
    Director& director;
    QObject* target;                  // may be null
    std::span<const ClipState> clips; // all clips of the track, in the track's order
    double from;                      // the director's time before this frame
    double time;                      // the director's time now
    double duration;                  // the time that has passed; 0 if this moment is only shown
    double speed;
    bool isSeek;    // true if the time was set, so that it may have jumped
    bool isPlaying; // false if the director is paused or only evaluated

    bool HasPassed(double moment) const { return duration > 0 && moment > from && moment <= time; }
};

// Runs a track. Each call of Director::Rebuild creates new mixers.
class Mixer
{
public:
    virtual ~Mixer() = default;

    virtual void Play() {} // The director starts or resumes.
    virtual void Evaluate(const TrackFrame& frame) = 0;
    virtual void Pause() {} // also called when a playing director stops, before Stop
    virtual void Stop() {}  // The last call. Undoes changes that should not stay.
};

}
