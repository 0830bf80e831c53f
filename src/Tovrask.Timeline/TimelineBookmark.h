#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Timeline
{

// A named moment of a timeline. Timelines with bookmarks are played section by section.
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

// Returns null if no bookmark has this name.
const TimelineBookmark* GetBookmark(const Host::Director& director, std::string_view markerName);

// Part of a director: Director { TimelineBookmarkComponent { id: bookmarks } ... }
// Pauses the director's timeline at each bookmark that it reaches.
class TimelineBookmarkComponent : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<const TimelineBookmark*> OnReachBookmark;
    Event<const TimelineBookmark*> OnPlayBookmark;

    Host::Director& Timeline() const;
    void Play(std::string_view bookmarkName); // Plays from this bookmark to the next one. Throws for an unknown name.

    void HandlePassedBookmark(const TimelineBookmark& bookmark); // called when the timeline reaches the bookmark

protected:
    void OnCreated() override;

private:
    const TimelineBookmark* playingMarker = nullptr; // the bookmark where the running section began
    bool isBookmarkStarting = false;                 // true until the timeline has passed playingMarker
    Subscription stopped;
};

}
