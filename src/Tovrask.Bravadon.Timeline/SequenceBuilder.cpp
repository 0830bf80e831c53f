#include "Tovrask.Bravadon.Timeline/SequenceBuilder.h"

namespace Tovrask::Bravadon::Timeline
{

void SequenceBuilder::Append(Host::Director& newDirector, bool mustAwait)
{
    entries.push_back({.Director = &newDirector, .MustAwait = mustAwait, .Callback = {}});
}

void SequenceBuilder::AppendDelay(float delayInSeconds)
{
    entries.push_back({.Director = {}, .DelayInSeconds = delayInSeconds, .Callback = {}});
}

void SequenceBuilder::AppendCallback(std::function<void()> callback)
{
    entries.push_back({.Director = {}, .Callback = std::move(callback)});
}

void SequenceBuilder::PlayAnimationsAsync()
{
    latestRun = {};
    Spawn(Run(latestRun.Token()));
}

void SequenceBuilder::Stop() { latestRun.Cancel(); }

Task<> SequenceBuilder::Run(CancellationToken token)
{
    const std::vector<SequenceEntry> steps = entries; // A copy, so that a callback can append steps for the next run.
    for (const SequenceEntry& step : steps)
    {
        if (step.Callback)
        {
            step.Callback();
            continue;
        }

        float seconds = step.DelayInSeconds;
        if (step.IsDirector())
        {
            token.ThrowIfCanceled(); // An earlier callback may have called Stop.
            step.Director->PlayFromStart();
            seconds = step.MustAwait ? static_cast<float>(step.Director->Duration()) : 0;
        }
        if (seconds > 0)
            co_await WithToken(Delay(TimeSpan::FromSeconds(seconds)), token);
    }
    OnComplete.Raise();
}

}
