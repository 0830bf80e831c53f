#include "Tovrask.Timeline/TransformTracks.h"

#include <algorithm>

namespace Tovrask::Timeline
{

namespace
{

// The track's target in the first frame, and the target's value at that time.
template<class Value>
struct Target
{
    Host::ScenePointer<Host::SceneObject> object;
    Value original = {};

    // Stores the first target and its current value. Later targets are ignored as long as the first target exists.
    // Returns the stored target, or nothing if there is no target.
    template<class ReadValue>
    std::optional<Transform> BindOnce(QObject* target, ReadValue readValue)
    {
        if (!object)
        {
            object = qobject_cast<Host::SceneObject*>(target);
            if (object)
                original = readValue(*Transform::Of(object.Get()));
        }
        return Transform::Of(object.Get());
    }
};

// Returns the first active clip, or null. Unlike positions, rotations and scales change only while the director plays.
const Host::ClipState* PlayingClip(const Host::TrackFrame& frame)
{
    const auto first = std::ranges::find_if(frame.clips, &Host::ClipState::IsActive);
    return frame.isPlaying && first != frame.clips.end() ? &*first : nullptr;
}

// Unlike QQuaternion's own function, this one also accepts shares below 0 and above 1.
QQuaternion Lerp(const QQuaternion& from, const QQuaternion& to, float share)
{
    const QQuaternion near = QQuaternion::dotProduct(from, to) < 0 ? -to : to;
    return (from * (1 - share) + near * share).normalized();
}

// Returns angles from 0 to 360. Rounding errors below 0 stay as they are, because they must not become a full turn.
QVector3D AnglesOf(const QQuaternion& rotation)
{
    constexpr float RoundingError = 0.01f;
    QVector3D angles = rotation.toEulerAngles();
    for (int axis = 0; axis < 3; ++axis)
    {
        if (angles[axis] < -RoundingError)
            angles[axis] += 360;
    }
    return angles;
}

class PositionMixer : public Host::Mixer
{
public:
    explicit PositionMixer(Transform::Space space) : space(space) {}

    void Evaluate(const Host::TrackFrame& frame) override
    {
        auto transform = target.BindOnce(frame.target, [&](const Transform& found) { return found.Position(space); });
        if (!transform)
            return;

        QVector3D position = target.original;
        for (const Host::ClipState& state : frame.clips)
        {
            // A clip can continue from the position that the clips before it have reached.
            position = As<const PositionClip>(state.clip)->EvaluateInput(position, space, state.Progress());
            if (state.IsActive())
                return transform->SetPosition(space, position);
        }
        // While no clip is active, the target stays where it is. A clip that ends together with its timeline always
        // reaches its goal, because the clip is still active in the timeline's last frame.
    }

    void Stop() override
    {
        if (auto transform = Transform::Of(target.object.Get()))
            transform->SetPosition(space, target.original);
    }

private:
    const Transform::Space space;
    Target<QVector3D> target;
};

class RotationMixer : public Host::Mixer
{
public:
    explicit RotationMixer(const RotationTrack& track)
        : space(track.useWorldTransform ? Transform::World : Transform::Local),
          resets(track.extrapolateBehaviour == RotationTrack::Reset),
          clamps(track.clamps)
    {
    }

    void Evaluate(const Host::TrackFrame& frame) override
    {
        auto transform = target.BindOnce(frame.target, [&](const Transform& found) { return found.Rotation(space); });
        const Host::ClipState* state = PlayingClip(frame);
        if (!transform || !state)
            return;

        const auto& clip = *As<const RotationClip>(state->clip);
        float progress = clip.interpolation.At(state->Progress());
        if (clamps)
            progress = std::clamp(progress, 0.0f, 1.0f);
        const RotationInput input{
            .target = *transform,
            .defaultRotation = target.original,
            .space = space,
            .clamps = clamps,
        };
        transform->SetRotation(space, clip.EvaluateRotation(input, progress));
    }

    void Stop() override
    {
        auto transform = Transform::Of(target.object.Get());
        if (transform && resets)
            transform->SetRotation(space, target.original);
    }

private:
    const Transform::Space space;
    const bool resets;
    const bool clamps;
    Target<QQuaternion> target;
};

class ScaleMixer : public Host::Mixer
{
public:
    void Evaluate(const Host::TrackFrame& frame) override
    {
        auto transform = target.BindOnce(frame.target, [](const Transform& found) { return found.LocalScale(); });
        const Host::ClipState* state = PlayingClip(frame);
        if (!transform || !state)
            return;

        const auto& clip = *As<const ScaleClip>(state->clip);
        transform->SetLocalScale(clip.EvaluateScale(target.original, state->Progress()));
    }

    void Stop() override
    {
        if (auto transform = Transform::Of(target.object.Get()))
            transform->SetLocalScale(target.original);
    }

private:
    Target<QVector3D> target;
};

}

QVector3D PositionTweenClip::EvaluateInput(QVector3D lastPosition, Transform::Space space, float time) const
{
    const auto startObject = Transform::Of(from);
    const auto endObject = Transform::Of(to);
    const QVector3D start = startObject ? startObject->Position(space) : lastPosition;
    const QVector3D end = endObject ? endObject->Position(space) : lastPosition;
    const float progress = interpolation.At(time);
    // The object can leave the straight line, for example to move in an arc.
    const QVector3D detour(xExtrapolation.At(progress), yExtrapolation.At(progress), zExtrapolation.At(progress));
    return start + (end - start) * progress + detour;
}

QVector3D PositionOffsetClip::EvaluateInput(QVector3D lastPosition, Transform::Space, float time) const
{
    return lastPosition + offset * interpolation.At(time);
}

QVector3D PositionCurvesClip::EvaluateInput(QVector3D, Transform::Space, float time) const
{
    return {x.At(time), y.At(time), z.At(time)};
}

std::unique_ptr<Host::Mixer> TweenPositionTrack::MakeMixer(Host::Director&)
{
    return std::make_unique<PositionMixer>(isLocal ? Transform::Local : Transform::World);
}

QQuaternion RotationAroundAxisClip::EvaluateRotation(const RotationInput& input, float progress) const
{
    const QQuaternion& start = input.defaultRotation;
    return Lerp(start, start * QQuaternion::fromAxisAndAngle(axis, angle), progress);
}

QQuaternion RotationLookAtClip::EvaluateRotation(const RotationInput& input, float progress) const
{
    const auto lookedAt = Transform::Of(lookAtTransform);
    if (!lookedAt)
        throw NullReferenceException("A clip has nothing to look at.");

    const QVector3D up(0, 1, 0);
    const QVector3D direction = lookedAt->Position(input.space) - input.target.Position(input.space);
    return Lerp(input.defaultRotation, QQuaternion::fromDirection(direction, up), progress);
}

QQuaternion RotationFollowTweenClip::EvaluateRotation(const RotationInput& input, float progress) const
{
    const auto startObject = Transform::Of(startRotation);
    const auto endObject = Transform::Of(endRotation);
    const QQuaternion start = startObject ? startObject->Rotation(input.space) : input.defaultRotation;
    const QQuaternion end = endObject ? endObject->Rotation(input.space) : input.defaultRotation;
    return Lerp(start, end, progress);
}

QQuaternion RotationTweenClip::EvaluateRotation(const RotationInput& input, float progress) const
{
    // If the track clamps, the target turns the short way. Otherwise, it can turn the long way or several times.
    if (input.clamps)
    {
        const QQuaternion& original = input.defaultRotation;
        const QQuaternion start = useStartRotation ? QQuaternion::fromEulerAngles(startRotation) : original;
        const QQuaternion end = useEndRotation ? QQuaternion::fromEulerAngles(endRotation) : original;
        return Lerp(start, end, progress);
    }

    const QVector3D angles = AnglesOf(input.defaultRotation);
    const QVector3D start = useStartRotation ? startRotation : angles;
    const QVector3D end = useEndRotation ? endRotation : angles;
    return QQuaternion::fromEulerAngles(start + (end - start) * progress);
}

std::unique_ptr<Host::Mixer> RotationTrack::MakeMixer(Host::Director&)
{
    return std::make_unique<RotationMixer>(*this);
}

QVector3D ScaleClip::EvaluateScale(QVector3D defaultScale, float time) const
{
    const auto [start, end] = GetStartAndEnd(defaultScale);
    return start + (end - start) * QVector3D(xInterpolation.At(time), yInterpolation.At(time), zInterpolation.At(time));
}

std::pair<QVector3D, QVector3D> ScaleWithTransformTweenClip::GetStartAndEnd(QVector3D defaultScale) const
{
    const auto start = Transform::Of(startScale);
    const auto end = Transform::Of(endScale);
    return {start ? start->LocalScale() : defaultScale, end ? end->LocalScale() : defaultScale};
}

std::unique_ptr<Host::Mixer> TweenScaleTrack::MakeMixer(Host::Director&) { return std::make_unique<ScaleMixer>(); }

}
