#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipStateController.h"

#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

TooltipStateController::TooltipStateController(
    std::shared_ptr<const Views::TooltipViewData> data, Controllers::Context& context)
    : StateController(context, "TooltipState", ScreenType::Transparent), data(std::move(data))
{
}

void TooltipStateController::OnCreate()
{
    StateController::OnCreate();
    Listen(UiView().TouchDetectorComponent().OnPressed, [this] { Close(); });
    UiView().InstantiateTooltip(*data, AssetFactory().Load<AssetBundles::ViewTemplate>(data->PrefabReference));
}

void TooltipStateController::Close()
{
    if (!Machine().TouchLocker.IsLocked())
        PopState();
}

}
