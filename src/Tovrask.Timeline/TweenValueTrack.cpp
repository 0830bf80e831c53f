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
        // A QPointer, because InterpolateValue calls code that may destroy the tween.
        const QPointer<TweenTrack> tween = qobject_cast<TweenTrack*>(frame.target);
        for (const Host::ClipState& state : frame.clips)
        {
            const bool hasJustEnded = frame.HasPassed(state.clip->End()); // The value must still reach its end.
            if (!tween || !(state.IsActive() || hasJustEnded))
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
