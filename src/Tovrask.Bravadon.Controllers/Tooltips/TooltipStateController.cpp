#include "Tovrask.Bravadon.Controllers/Tooltips/TooltipStateController.h"

#include "Host.Qt/Scene/Stage.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

AssetReference GetBubbleTemplate(const Views::TooltipViewData& data)
{
    if (data.PrefabReference.RuntimeKeyIsValid())
        return data.PrefabReference;
    if (dynamic_cast<const Views::BoostTooltipViewData*>(&data))
        return AssetReference("views/Tooltips/BoostTooltip");
    if (dynamic_cast<const Views::PowerMeterTooltipViewData*>(&data))
        return AssetReference("views/Tooltips/PowerMeterTooltip");
    if (dynamic_cast<const Views::GameModeTooltipData*>(&data))
        return AssetReference("views/Tooltips/GameModeTooltip");
    return AssetReference("views/Tooltips/InfoTooltip");
}

}

// Uses the same settings for the currency bar as the screen below. Otherwise, the bar would hide its close button while
// the tooltip is open.
TooltipStateController::TooltipStateController(
    TooltipStateArgs args, Controllers::Context& context, std::optional<Data::CurrencyStatusSettings> barBelow)
    : StateController(context, "TooltipState", ScreenType::Transparent),
      args(std::move(args)),
      hadSource(this->args.TooltipViewData && this->args.TooltipViewData->Source)
{
    if (!barBelow || !barBelow->OnCloseButtonClicked)
        return;

    currencyStatusSettings = std::move(barBelow);
    currencyStatusSettings->OnCloseButtonClicked = [] {};
}

Task<> TooltipStateController::LoadAsync()
{
    co_await StateController::LoadAsync();
    if (!args.TooltipViewProvider)
        co_return;

    co_await args.TooltipViewProvider->LoadAsync(&AssetFactory());
    args.TooltipViewData = args.TooltipViewProvider->GetData();
}

void TooltipStateController::OnCreate()
{
    StateController::OnCreate();
    const Views::TooltipViewData& data = Need(args.TooltipViewData);
    const bool isSourceVisible = data.Source && data.Source->IsActiveInHierarchy();
    if (hadSource && !isSourceVisible) // The source has disappeared while this screen was loading.
        return WhenInFront([this] { Leave(); });

    Listen(UiView().OnTouchBegan(), [this] { Close(); });
    // Resizing moves the item at which the tooltip points.
    Listen(Host::Stage::Current().OnResized, &TooltipStateController::CloseSoon);
    UiView().InstantiateTooltip(data, AssetFactory().Load<AssetBundles::ViewTemplate>(GetBubbleTemplate(data)));
}

void TooltipStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    UiView().LiftSource(*args.TooltipViewData);
}

void TooltipStateController::OnDestroy()
{
    UiView().TryReparentSource();
    StateController::OnDestroy();
}

// Waits until no screen change is running, because OnCloseCallback may close the screen below, too.
void TooltipStateController::CloseSoon()
{
    WhenInFront([this] { closing = MainLoop::After({}, [this] { Close(); }); });
}

void TooltipStateController::Close()
{
    if (!Machine().TouchLocker.IsLocked() && Machine().CurrentState() == this)
        Leave();
}

void TooltipStateController::Leave()
{
    PopState();
    if (args.OnCloseCallback)
        args.OnCloseCallback();
}

}
