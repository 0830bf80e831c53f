#include "Tovrask.Timeline/TweenValueTrack.h"

#include <cmath>

namespace Tovrask::Timeline
{

namespace
{

class TweenValueMixer : public Host::Mixer
{
public:
    void Evaluate(const Host::TrackFrame& frame) override
    {
        const QPointer<TweenTrack> tween = qobject_cast<TweenTrack*>(frame.target);
        for (const Host::ClipState& state : frame.clips)
        {
            if (!tween)
                return; // There is no target, or a call of InterpolateValue has destroyed the target.

            // If a clip has ended in this frame, its value must still reach the end.
            const bool isPlaying = state.IsActive() || frame.HasPassed(state.clip->End());
            if (!isPlaying)
                continue;

            const auto& clip = *As<const TweenValueTrackClip>(state.clip);
            tween->InterpolateValue(clip.interpolationCurve.At(state.Progress()));
        }
    }
};

}

float Interpolate(float from, float to, float share) { return std::lerp(from, to, share); }

Host::Color Interpolate(Host::Color from, Host::Color to, float share)
{
    return {Interpolate(from.red, to.red, share), Interpolate(from.green, to.green, share),
        Interpolate(from.blue, to.blue, share), Interpolate(from.alpha, to.alpha, share)};
}

Host::Vector2 Interpolate(Host::Vector2 from, Host::Vector2 to, float share)
{
    return {Interpolate(from.x, to.x, share), Interpolate(from.y, to.y, share)};
}

Host::Vector3 Interpolate(Host::Vector3 from, Host::Vector3 to, float share)
{
    return {Interpolate(from.x, to.x, share), Interpolate(from.y, to.y, share), Interpolate(from.z, to.z, share)};
}

std::unique_ptr<Host::Mixer> TweenValueTrack::MakeMixer(Host::Director&) { return std::make_unique<TweenValueMixer>(); }

}
