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
// It ends with its owner. It waits in real time.
class SequenceBuilder : public TaskOwner
{
public:
    ~SequenceBuilder() { EndTasks(); }

    Event<> OnComplete; // not when it was stopped

    void Append(Host::Director& newDirector, bool mustAwait); // The next step may wait for its whole duration.
    void AppendDelay(float delayInSeconds);
    void AppendCallback(std::function<void()> callback);

    void PlayAnimationsAsync(); // Runs all steps up to the first wait at once.
    void Stop();                // No further timeline starts.

private:
    struct SequenceEntry
    {
        Host::ScenePointer<Host::Director> Director;
        bool MustAwait = false;
        float DelayInSeconds = 0;
        std::function<void()> Callback;
    };

    Task<> Run(CancellationToken token);

    std::vector<SequenceEntry> entries;
    CancellationSource latestRun;
};

}
