#pragma once

#include "Host.Qt/Timelines/Director.h"
#include "Host/Curve.h"
#include "Tovrask.Timeline/Transform.h"

namespace Tovrask::Timeline
{

// Tracks that move, turn and scale their target between fixed values or other scene objects. Of several active clips
// the first counts. A time runs from 0 to 1 over each clip; curves may lead beyond both ends.

class PositionClip : public Host::Clip
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("Use one of the kinds of clip.")

public:
    virtual QVector3D EvaluateInput(QVector3D lastPosition, Transform::Space, float) const { return lastPosition; }
};

// From one object's place to another's. Where one is missing it is where the clips before have left the target.
class PositionTweenClip : public Tovrask::Timeline::PositionClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::SceneObject* start MEMBER from)
    Q_PROPERTY(Host::SceneObject* end MEMBER to)
    Q_PROPERTY(Host::Curve interpolation MEMBER interpolation)
    Q_PROPERTY(Host::Curve xExtrapolation MEMBER xExtrapolation) // added on the way: an arc, a bounce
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

// Away from where the clips before have left the target.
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

// Along curves.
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

// When the director stops, the target is back where it was.
class TweenPositionTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isLocal MEMBER isLocal)

public:
    bool isLocal = false;

    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

// What a clip turns, and from where.
struct RotationInput
{
    const Transform& target;
    QQuaternion defaultRotation; // when the run began
    Transform::Space space;
    bool clamps; // the track's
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

// As other objects are turned. Where one is missing it is as the target was.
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

// Between angles in degrees. Unless the track clamps, it turns the long way from 350 to 10.
class RotationTweenClip : public Tovrask::Timeline::RotationClip
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool useStartRotation MEMBER useStartRotation) // else as the target was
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
    Q_PROPERTY(bool clamps MEMBER clamps) // Curves lead beyond neither end, and angles are taken the short way.

public:
    enum RotationTrackExtrapolateBehaviour // when the director has stopped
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
    virtual std::pair<QVector3D, QVector3D> Ends(QVector3D defaultScale) const { return {defaultScale, defaultScale}; }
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
    std::pair<QVector3D, QVector3D> Ends(QVector3D) const override { return {startScale, endScale}; }
};

// As large as other objects. Where one is missing it is as large as the target was.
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
    std::pair<QVector3D, QVector3D> Ends(QVector3D defaultScale) const override;
};

class TweenScaleTrack : public Host::Track
{
    Q_OBJECT
    QML_ELEMENT

public:
    std::unique_ptr<Host::Mixer> MakeMixer(Host::Director& director) override;
};

}
