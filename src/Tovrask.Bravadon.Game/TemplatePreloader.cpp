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

void TemplatePreloader::Step()
{
    while (true) // Loads one template after the other, until a template is not compiled at once.
    {
        const bool isLastCompiled = templates.empty() || templates.back()->Prepare();
        if (!isLastCompiled)
            return; // The next frame asks again.

        Metrics = {.ShaderVariantsWarmingCount = static_cast<int>(templates.size()),
            .WarmingTime = Clock::DeviceUtcNow() - start};
        if (!TryLoadNext())
        {
            disconnect(newFrames);
            return;
        }
    }
}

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
