#pragma once

#include "Host.Qt/Scene/SceneObject.h"

namespace Tovrask::ProfilerStats
{

// Shows all performance counters above the screens. While inactive, it costs no time.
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
