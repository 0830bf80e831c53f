#pragma once

#include "Host/Scene/ISceneObject.h"
#include "Tovrask.AssetBundles/AssetLoader.h"
#include "Tovrask.Store/StoreProducts.h"

namespace Tovrask::Bravadon::Views
{
class PurchaseDialogUiView;
}

namespace LocalDevice
{

// Asks the player whether to pay. The dialog lies above everything else on the stage. It closes when this object is
// destroyed.
class PurchaseDialog
{
public:
    using Answer = std::function<void(Tovrask::Store::PurchaseChoice)>;

    PurchaseDialog(const Tovrask::Store::StoreProduct& product, Answer answer);
    ~PurchaseDialog();

private:
    Tovrask::AssetBundles::AssetLoader loader;
    Host::ScenePointer<Tovrask::Bravadon::Views::PurchaseDialogUiView> view;
    Base::Subscriptions subscriptions;
};

}
