#include "Tovrask.Bravadon.Game/TemplatePreloader.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"

#include <QtQuick/QQuickWindow>

namespace Tovrask::Bravadon::Game
{

using AssetBundles::BundleResources;
using AssetBundles::ViewTemplate;

TemplatePreloader::TemplatePreloader()
{
    // Step runs between two frames, because the connection is queued.
    newFrames = connect(
        &Host::Stage::Current().Window(), &QQuickWindow::frameSwapped, this, [this] { Guard([this] { Step(); }); },
        Qt::QueuedConnection);
}

// Called after each frame. Loads the next templates, until one template needs more time to compile.
void TemplatePreloader::Step()
{
    while (TryCompileLast())
    {
        Metrics = {.ShaderVariantsWarmingCount = static_cast<int>(templates.size()),
            .WarmingTime = Clock::DeviceUtcNow() - start};
        if (!TryLoadNext())
        {
            disconnect(newFrames); // All templates are compiled.
            return;
        }
    }
}

// Returns false while another thread compiles the template that was loaded last.
bool TemplatePreloader::TryCompileLast() const { return templates.empty() || templates.back()->Prepare(); }

// Returns false if all templates are loaded.
bool TemplatePreloader::TryLoadNext()
{
    BundleResources& resources = BundleResources::Current();
    const std::vector<AssetBundles::AssetLocation>& assets = resources.Catalog().assets;
    while (next < assets.size() && assets[next].extension != ".qml")
        ++next;
    if (next == assets.size())
        return false;

    const AssetReference view(assets[next].guid);
    ++next; // changed before loading, so that a faulty template is tried only once
    templates.push_back(resources.LoadAsset<ViewTemplate>(view));
    return true;
}

}
