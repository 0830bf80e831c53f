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
    BundleResources& resources = BundleResources::Current();
    const std::vector<AssetBundles::AssetLocation>& assets = resources.Catalog().assets;
    // Prepare returns false until the template is compiled. The next frame then asks again.
    while (kept.empty() || kept.back()->Prepare())
    {
        Metrics = {static_cast<int>(kept.size()), Clock::DeviceUtcNow() - start};
        while (next < assets.size() && assets[next].extension != ".qml")
            ++next;
        if (next == assets.size())
        {
            disconnect(pictures);
            return;
        }
        kept.push_back(resources.LoadAsset<ViewTemplate>(AssetReference(assets[next++].guid)));
    }
}

}
