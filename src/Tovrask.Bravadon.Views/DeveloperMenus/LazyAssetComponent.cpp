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

    viewTemplate = AssetBundles::BundleResources::Current().LoadAsset<AssetBundles::ViewTemplate>(
        AssetReference(asset.toStdString()));
    Host::ISceneObject& view = viewTemplate->Create(this);
    assetInstance = &view;
    OnAssetLoad(view);

    // Developers can switch these views off while the game is running.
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
    viewTemplate.reset();
    if (Host::ISceneObject* view = assetInstance.Get())
    {
        OnAssetDestroy(*view);
        view->Destroy(); // If the view stayed, the screen would show a button that does nothing.
    }
}

}
