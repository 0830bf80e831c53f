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
        &loader.GetAsset<AssetBundles::ViewTemplate>(Template).Create(nullptr));
    view->SetContent(Localizer::Instance().GetText(product.nameKey), product.FormattedPrice());
    subscriptions.push_back(view->OnChosen.Subscribe(answer));

    auto& frames = Host::Platform::Current().frames;
    subscriptions.push_back(frames.During(Host::FrameStage::Actions)
                                .Subscribe(
                                    [answer]
                                    {
                                        if (Host::Platform::Current().input.TakeRelease(Host::Key::Back))
                                            answer(PurchaseChoice::Cancel);
                                    }));
}

PurchaseDialog::~PurchaseDialog()
{
    if (view)
        view->Destroy();
}

}
