#pragma once

#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::ProfilerStats
{

// All lines of figures, above the screens. Switched off it costs nothing.
class ProfilerStatsOverlay : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    static ProfilerStatsOverlay* Instance() { return instance.Get(); } // Null without developer tools.

protected:
    void OnCreated() override { instance = this; }

private:
    static inline Host::ScenePointer<ProfilerStatsOverlay> instance;
};

}
