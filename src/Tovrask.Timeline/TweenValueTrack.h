#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Host/Curve.h"
#include "Host/Scene/Color.h"

#include <functional>

namespace Tovrask::Timeline
{

// A value that a timeline changes from a start value to an end value. It is used as the target of a track.
class TweenTrack : public QObject
{
    Q_OBJECT

public:
    virtual void InterpolateValue(float currentTime) = 0; // 0: the start, 1: the end; may also be outside of this range
};

float Interpolate(float from, float to, float share);
Host::Color Interpolate(Host::Color from, Host::Color to, float share);
Host::Vector2 Interpolate(Host::Vector2 from, Host::Vector2 to, float share);
Host::Vector3 Interpolate(Host::Vector3 from, Host::Vector3 to, float share);

template<class T>
class TypedTweenTrack : public TweenTrack
{
public:
    T StartValue = {};
    T FinalValue = {};
    std::function<void(T)> UpdateDelegate;

    void InterpolateValue(float currentTime) override
    {
        if (UpdateDelegate)
            UpdateDelegate(Interpolate(StartValue, FinalValue, currentTime));
    }
};

using FloatTweenTrack = TypedTweenTrack<float>;
using ColorTweenTrack = TypedTweenTrack<Host::Color>;
using Vector2TweenTrack = TypedTweenTrack<Host::Vector2>;
using Vector3TweenTrack = TypedTweenTrack<Host::Vector3>;

// Lets the tracks with this name change a value. The build refuses a template without such a track. The caller keeps
// the result, and sets StartValue and FinalValue before each run:
//   counter = GetTweenTrack<float>(*collectTimeline, "CurrencyCollectTrack", [this](float amount) { Show(amount); });
template<class T>
std::unique_ptr<TypedTweenTrack<T>> GetTweenTrack(
    Host::Director& director, std::string_view trackName, std::function<void(T)> updateDelegate)
{
    auto value = std::make_unique<TypedTweenTrack<T>>();
    value->UpdateDelegate = std::move(updateDelegate);
    director.MustHave().Track(trackName);
    director.SetBinding(trackName, value.get());
    return value;
}

class TweenValueTrackClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Curve interpolationCurve MEMBER interpolationCurve)

public:
    Host::Curve interpolationCurve = Host::Curve::Straight();
};

class TweenValueTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

}
