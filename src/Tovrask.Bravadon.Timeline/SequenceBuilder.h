#pragma once

#include "Base/Event.h"
#include "Base/Task.h"
#include "Host.Qt/Timelines/Director.h"

#include <functional>

namespace Tovrask::Bravadon::Timeline
{

// Plays timelines, pauses and calls one after the other:
//   builder.Append(*winTimeline, true);
//   builder.AppendDelay(0.3f);
//   builder.AppendCallback([this] { ShowRewards(); });
//   builder.PlayAnimationsAsync();
// The sequence ends when the builder is destroyed. Waiting times are real time, not game time.
class SequenceBuilder : public TaskOwner
{
public:
    ~SequenceBuilder() { EndTasks(); }

    Event<> OnComplete; // not raised after Stop

    void Append(Host::Director& newDirector, bool mustAwait); // mustAwait: the next step waits for the whole duration
    void AppendDelay(float delayInSeconds);                   // must be above 0
    void AppendCallback(std::function<void()> callback);

    void PlayAnimationsAsync(); // Immediately runs all steps up to the first wait.
    void Stop();                // No further timeline starts.

private:
    // Either a callback, a delay above 0, or a director.
    struct SequenceEntry
    {
        Host::ScenePointer<Host::Director> Director;
        bool MustAwait = false;
        float DelayInSeconds = 0;
        std::function<void()> Callback;

        bool IsDirector() const { return !Callback && DelayInSeconds <= 0; }
    };

    Task<> Run(CancellationToken token);

    std::vector<SequenceEntry> entries;
    CancellationSource latestRun;
};

}
