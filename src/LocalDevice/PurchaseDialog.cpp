#include "LocalDevice/PurchaseDialog.h"

#include "Host/Platform.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace LocalDevice
{

using namespace Tovrask;
using Store::PurchaseChoice;

namespace
{

const AssetReference Template("views/LocalStore/PurchaseDialog");

}

PurchaseDialog::PurchaseDialog(const Store::StoreProduct& product, Answer answer) : loader(Template)
{
    loader.Load();
    view = As<Bravadon::Views::PurchaseDialogUiView>(
        &loader.GetAsset<AssetBundles::ViewTemplate>(Template).Create(/*parent=*/nullptr));
    view->SetContent(Localizer::Instance().GetText(product.nameKey), product.FormattedPrice());
    subscriptions.push_back(view->OnChosen.Subscribe(answer));

    const auto cancelOnBackKey = [answer]
    {
        if (Host::Platform::Current().input.TakeRelease(Host::Key::Back))
            answer(PurchaseChoice::Cancel);
    };
    auto& frames = Host::Platform::Current().frames;
    subscriptions.push_back(frames.During(Host::FrameStage::Actions).Subscribe(cancelOnBackKey));
}

PurchaseDialog::~PurchaseDialog()
{
    if (view)
        view->Destroy();
}

}
