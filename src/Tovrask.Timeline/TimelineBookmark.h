#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Timeline
{

// A named moment. Timelines with bookmarks are played section by section.
class TimelineBookmark : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT

public:
    TimelineBookmark() { duration = 0; }
};

class BookmarkTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

const TimelineBookmark* GetBookmark(const Host::Director& director, std::string_view markerName); // or null

// Part of a director: Director { TimelineBookmarkComponent { id: bookmarks } ... }
// Its timeline pauses at each bookmark that it comes to.
class TimelineBookmarkComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<const TimelineBookmark*> OnReachBookmark;
    Event<const TimelineBookmark*> OnPlayBookmark;

    Host::Director& Timeline() const;
    void Play(std::string_view bookmarkName); // from there to the next one. Throws when there is no such bookmark.

    void Pass(const TimelineBookmark& bookmark); // The timeline has come to it.

protected:
    void OnCreated() override;

private:
    const TimelineBookmark* playingMarker = nullptr; // where the running section has begun
    bool isBookmarkStarting = false;                 // The timeline is going to pass that one.
    Subscription stopped;
};

}
