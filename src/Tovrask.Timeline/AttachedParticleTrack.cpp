#include "Tovrask.Timeline/AttachedParticleTrack.h"

#include "Host.Qt/Scene/SceneObject.h"
#include "Host.Qt/World/WorldObject.h"

namespace Tovrask::Timeline
{

namespace
{

// Moves the object to the centre of the anchor, plus the offset.
void Attach(Host::SceneObject& object, const QQuickItem& anchor, QVector3D offset)
{
    const QPointF center(anchor.width() / 2, anchor.height() / 2);
    if (auto* inWorld = qobject_cast<Host::WorldObject*>(&object))
        return inWorld->SetPosition(Host::WorldObject::PointOf(anchor, center) + Host::FromQt(offset));
    if (object.parentItem()) // Without a parent, the object is not visible and needs no position.
        object.setPosition(object.parentItem()->mapFromItem(&anchor, center + offset.toPointF()));
}

class AttachedParticleMixer : public Host::Mixer
{
public:
    explicit AttachedParticleMixer(std::unique_ptr<Host::Mixer> control) : control(std::move(control)) {}

    void Evaluate(const Host::TrackFrame& frame) override
    {
        const auto* anchor = qobject_cast<const QQuickItem*>(frame.target);
        for (const Host::ClipState& state : frame.clips)
        {
            const auto& clip = *As<const AttachedParticleClip>(state.clip);
            auto* object = qobject_cast<Host::SceneObject*>(clip.source.get());
            if (state.IsActive() && object && anchor)
                Attach(*object, *anchor, clip.offset);
        }
        control->Evaluate(frame); // plays the particles
    }

    void Stop() override { control->Stop(); }

private:
    const std::unique_ptr<Host::Mixer> control;
};

}

std::unique_ptr<Host::Mixer> AttachedParticleTrack::MakeMixer(Host::Director& director)
{
    return std::make_unique<AttachedParticleMixer>(ControlTrack::MakeMixer(director));
}

}
