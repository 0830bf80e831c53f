#pragma once

#include "Base/Clock.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupMetrics.h"

#include <QtCore/QObject>

#include <memory>
#include <vector>

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Game
{

// Compiles all templates in advance and keeps them. Otherwise, a screen would be delayed for several frames whenever it
// opens. Another thread compiles them, one after the other, between the frames of the window.
class TemplatePreloader : public QObject
{
public:
    TemplatePreloader();

    Logic::ShaderWarmingMetricsData Metrics;

private:
    void Step();
    bool TryCompileLast() const;
    bool TryLoadNext();

    const DateTime start = Clock::DeviceUtcNow();
    size_t next = 0; // index in the catalog of assets
    std::vector<std::shared_ptr<const AssetBundles::ViewTemplate>> templates;
    QMetaObject::Connection newFrames;
};

}
