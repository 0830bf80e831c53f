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
    pictures = connect(
        &Host::Stage::Current().Window(), &QQuickWindow::frameSwapped, this, [this] { Guard([this] { Step(); }); },
        Qt::QueuedConnection);
}

void TemplatePreloader::Step()
{
    // Prepare returns false until the template is compiled. The next frame then asks again.
    while (templates.empty() || templates.back()->Prepare())
    {
        Metrics = {.ShaderVariantsWarmingCount = static_cast<int>(templates.size()),
            .WarmingTime = Clock::DeviceUtcNow() - start};
        if (!TryLoadNext())
        {
            disconnect(pictures);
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

    templates.push_back(resources.LoadAsset<ViewTemplate>(AssetReference(assets[next++].guid)));
    return true;
}

}
