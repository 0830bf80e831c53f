#include "Tovrask.Bravadon.Views/DeveloperMenus/LazyAssetComponent.h"

#include "Host/Platform.h"
#include "Tovrask.AssetBundles/BundleResources.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperSwitches.h"

namespace Tovrask::Bravadon::Views
{

bool LazyAssetComponent::IsEnabled() const
{
    return Enabled && (!SendLogsButtonOnly::Enabled || visibleWhenSendLogsOnlyButtonEnabled);
}

void LazyAssetComponent::OnCreated()
{
    if (!IsEnabled())
        return;

    loaded = AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::ViewTemplate>(
        AssetReference(asset.toStdString()));
    Host::ISceneObject& made = loaded->Create(this);
    assetInstance = &made;
    OnAssetLoad(made);
    frames = Host::Platform::Current()
                 .frames.During(Host::FrameStage::Updaters)
                 .Subscribe(
                     [this]
                     {
                         if (!IsEnabled())
                             DestroyAndRelease();
                     });
}

void LazyAssetComponent::DestroyAndRelease()
{
    frames.End();
    if (!std::exchange(loaded, nullptr))
        return;

    if (Host::ISceneObject* made = assetInstance.Get())
    {
        OnAssetDestroy(*made);
        made->Destroy(); // If the view stayed, the screen would show a button that does nothing.
    }
}

}
