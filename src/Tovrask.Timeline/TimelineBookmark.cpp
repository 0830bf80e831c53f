#include "Tovrask.Timeline/TimelineBookmark.h"

namespace Tovrask::Timeline
{

namespace
{

class BookmarkMixer : public Host::Mixer
{
public:
    void Evaluate(const Host::TrackFrame& frame) override
    {
        auto* component = frame.director.Find<TimelineBookmarkComponent>();
        if (!component)
            return;

        for (const Host::ClipState& state : frame.clips)
        {
            // HandlePassedBookmark may pause the timeline. The timeline then does not reach the later bookmarks.
            if (frame.HasPassed(state.clip->start) && frame.director.IsPlaying())
                component->HandlePassedBookmark(*As<const TimelineBookmark>(state.clip));
        }
    }
};

}

std::unique_ptr<Host::Mixer> BookmarkTrack::MakeMixer(Host::Director&) { return std::make_unique<BookmarkMixer>(); }

const TimelineBookmark* GetBookmark(const Host::Director& director, std::string_view markerName)
{
    const QString name = QString::fromUtf8(markerName);
    for (const Host::Track* track : Need(director.Asset()).AllTracks())
    {
        for (const Host::Clip* clip : track->Clips())
        {
            const auto* bookmark = qobject_cast<const TimelineBookmark*>(clip);
            if (bookmark && bookmark->name == name)
                return bookmark;
        }
    }
    return nullptr;
}

Host::Director& TimelineBookmarkComponent::Timeline() const
{
    auto* timeline = FindAbove<Host::Director>();
    if (!timeline)
        throw NullReferenceException("Timeline shouldn't be null at BookmarkComponent");
    return *timeline;
}

void TimelineBookmarkComponent::OnCreated()
{
    stopped = Timeline().OnStopped.Subscribe(
        [this]
        {
            playingMarker = nullptr;
            isBookmarkStarting = false;
        });
}

void TimelineBookmarkComponent::Play(std::string_view bookmarkName)
{
    Host::Director& timeline = Timeline();
    const TimelineBookmark* bookmark = GetBookmark(timeline, bookmarkName);
    if (!bookmark)
        throw ArgumentException("There is no bookmark " + std::string(bookmarkName) + ".", "bookmarkName");

    isBookmarkStarting = true;
    playingMarker = bookmark;
    timeline.initialTime = bookmark->start; // When the timeline stops, it returns to this bookmark.
    timeline.SetTime(bookmark->start);
    timeline.Play();
    OnPlayBookmark.Raise(bookmark);
}

// Play starts the timeline at one bookmark, and this function pauses the timeline at the next bookmark.
void TimelineBookmarkComponent::HandlePassedBookmark(const TimelineBookmark& bookmark)
{
    // The timeline has started at playingMarker and therefore passes this bookmark at once.
    if (&bookmark == playingMarker && isBookmarkStarting)
    {
        isBookmarkStarting = false;
        return;
    }
    // If the timeline jumps back, it passes earlier bookmarks again. It does not pause there.
    if (playingMarker && bookmark.start < playingMarker->start)
        return;

    playingMarker = nullptr;
    Timeline().PauseAt(bookmark.start);
    OnReachBookmark.Raise(&bookmark);
}

}
