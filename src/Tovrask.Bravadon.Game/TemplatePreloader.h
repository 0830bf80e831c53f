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

// Compiling its templates would hold up a screen for several frames whenever it opens. So another thread compiles all
// of them ahead, one after the other between the pictures of the window, and they are kept.
class TemplatePreloader : public QObject
{
public:
    TemplatePreloader();

    Logic::ShaderWarmingMetricsData Metrics;

private:
    void Step();

    const DateTime start = Clock::DeviceUtcNow();
    size_t next = 0; // in the catalog of assets
    std::vector<std::shared_ptr<const AssetBundles::ViewTemplate>> kept;
    QMetaObject::Connection pictures;
};

}
