#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Host/Curve.h"
#include "Tovrask.Timeline/Transform.h"

namespace Tovrask::Timeline
{

// Tracks that move, rotate and scale their target between fixed values or other scene objects. If several clips are
// active, only the first one counts. During a clip, the time runs from 0 to 1. Curves may return values outside of this
// range. If a clip ends before its timeline, the target can stop a little short of its goal, unless the clip's
// `holdsAfter` is true.

class PositionClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use one of the kinds of clip.")

public:
    virtual QVector3D EvaluateInput(QVector3D lastPosition, Transform::Space, float) const { return lastPosition; }
};

// Moves the target from one object to another. If an object is missing, the position that the previous clips have
// reached is used instead.
class PositionTweenClip : public Tovrask::Timeline::PositionClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::SceneObject* start MEMBER from)
    Q_PROPERTY(Host::SceneObject* end MEMBER to)
    Q_PROPERTY(Host::Curve interpolation MEMBER interpolation)
    // added to the position on the way, for example for an arc or a bounce
    Q_PROPERTY(Host::Curve xExtrapolation MEMBER xExtrapolation)
    Q_PROPERTY(Host::Curve yExtrapolation MEMBER yExtrapolation)
    Q_PROPERTY(Host::Curve zExtrapolation MEMBER zExtrapolation)

public:
    QPointer<Host::SceneObject> from;
    QPointer<Host::SceneObject> to;
    Host::Curve interpolation = Host::Curve::Straight();
    Host::Curve xExtrapolation;
    Host::Curve yExtrapolation;
    Host::Curve zExtrapolation;

    QVector3D EvaluateInput(QVector3D lastPosition, Transform::Space space, float time) const override;
};

// Moves the target away from the position that the previous clips have reached.
class PositionOffsetClip : public Tovrask::Timeline::PositionClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVector3D offset MEMBER offset)
    Q_PROPERTY(Host::Curve interpolation MEMBER interpolation)

public:
    QVector3D offset;
    Host::Curve interpolation = Host::Curve::Straight();

    QVector3D EvaluateInput(QVector3D lastPosition, Transform::Space space, float time) const override;
};

// Moves the target along curves.
class PositionCurvesClip : public Tovrask::Timeline::PositionClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::Curve x MEMBER x)
    Q_PROPERTY(Host::Curve y MEMBER y)
    Q_PROPERTY(Host::Curve z MEMBER z)

public:
    Host::Curve x;
    Host::Curve y;
    Host::Curve z;

    QVector3D EvaluateInput(QVector3D lastPosition, Transform::Space space, float time) const override;
};

// When the director stops, the target returns to its original position.
class TweenPositionTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isLocal MEMBER isLocal)

public:
    bool isLocal = false;

    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

// The data that a rotation clip gets about its target and its track.
struct RotationInput
{
    const Transform& target;
    QQuaternion defaultRotation; // the target's rotation when the run began
    Transform::Space space;
    bool clamps; // the property `clamps` of the track
};

class RotationClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use one of the kinds of clip.")
    Q_PROPERTY(Host::Curve interpolation MEMBER interpolation)

public:
    Host::Curve interpolation = Host::Curve::Straight();

    virtual QQuaternion EvaluateRotation(const RotationInput& input, float) const { return input.defaultRotation; }
};

class RotationAroundAxisClip : public Tovrask::Timeline::RotationClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(float angle MEMBER angle) // degrees
    Q_PROPERTY(QVector3D axis MEMBER axis)

public:
    float angle = 0;
    QVector3D axis{0, 0, 1};

    QQuaternion EvaluateRotation(const RotationInput& input, float progress) const override;
};

class RotationLookAtClip : public Tovrask::Timeline::RotationClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::SceneObject* lookAtTransform MEMBER lookAtTransform)

public:
    QPointer<Host::SceneObject> lookAtTransform;

    QQuaternion EvaluateRotation(const RotationInput& input, float progress) const override;
};

// Rotates the target from the rotation of one object to that of another. If an object is missing, the target's original
// rotation is used.
class RotationFollowTweenClip : public Tovrask::Timeline::RotationClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::SceneObject* startRotation MEMBER startRotation)
    Q_PROPERTY(Host::SceneObject* endRotation MEMBER endRotation)

public:
    QPointer<Host::SceneObject> startRotation;
    QPointer<Host::SceneObject> endRotation;

    QQuaternion EvaluateRotation(const RotationInput& input, float progress) const override;
};

// Rotates the target between angles in degrees. From 350 to 10, it turns the long way, unless `clamps` is true for the
// track.
class RotationTweenClip : public Tovrask::Timeline::RotationClip
{
    Q_OBJECT
    QML_ELEMENT
    // If useStartRotation or useEndRotation is false, the target's original rotation is used instead.
    Q_PROPERTY(bool useStartRotation MEMBER useStartRotation)
    Q_PROPERTY(QVector3D startRotation MEMBER startRotation)
    Q_PROPERTY(bool useEndRotation MEMBER useEndRotation)
    Q_PROPERTY(QVector3D endRotation MEMBER endRotation)

public:
    bool useStartRotation = true;
    QVector3D startRotation;
    bool useEndRotation = true;
    QVector3D endRotation;

    QQuaternion EvaluateRotation(const RotationInput& input, float progress) const override;
};

class RotationTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(RotationTrackExtrapolateBehaviour extrapolateBehaviour MEMBER extrapolateBehaviour)
    Q_PROPERTY(bool useWorldTransform MEMBER useWorldTransform)
    Q_PROPERTY(bool clamps MEMBER clamps) // limits curves to values from 0 to 1, and rotates the short way

public:
    enum RotationTrackExtrapolateBehaviour // the rotation after the director has stopped
    {
        Reset,
        Hold
    };
    Q_ENUM(RotationTrackExtrapolateBehaviour)

    RotationTrackExtrapolateBehaviour extrapolateBehaviour = Reset;
    bool useWorldTransform = false;
    bool clamps = false;

    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

class ScaleClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use one of the kinds of clip.")
    Q_PROPERTY(Host::Curve xInterpolation MEMBER xInterpolation)
    Q_PROPERTY(Host::Curve yInterpolation MEMBER yInterpolation)
    Q_PROPERTY(Host::Curve zInterpolation MEMBER zInterpolation)

public:
    Host::Curve xInterpolation = Host::Curve::Straight();
    Host::Curve yInterpolation = Host::Curve::Straight();
    Host::Curve zInterpolation = Host::Curve::Straight();

    QVector3D EvaluateScale(QVector3D defaultScale, float time) const;

protected:
    virtual std::pair<QVector3D, QVector3D> GetStartAndEnd(QVector3D defaultScale) const
    {
        return {defaultScale, defaultScale};
    }
};

class ScaleTweenClip : public Tovrask::Timeline::ScaleClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVector3D startScale MEMBER startScale)
    Q_PROPERTY(QVector3D endScale MEMBER endScale)

public:
    QVector3D startScale;
    QVector3D endScale;

protected:
    std::pair<QVector3D, QVector3D> GetStartAndEnd(QVector3D) const override { return {startScale, endScale}; }
};

// Scales the target from the scale of one object to that of another. If an object is missing, the target's original
// scale is used.
class ScaleWithTransformTweenClip : public Tovrask::Timeline::ScaleClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::SceneObject* startScale MEMBER startScale)
    Q_PROPERTY(Host::SceneObject* endScale MEMBER endScale)

public:
    QPointer<Host::SceneObject> startScale;
    QPointer<Host::SceneObject> endScale;

protected:
    std::pair<QVector3D, QVector3D> GetStartAndEnd(QVector3D defaultScale) const override;
};

class TweenScaleTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

}
