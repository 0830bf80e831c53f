#include "Tovrask.Bravadon.Controllers/SpecialOffers/SpecialOfferPurchaseStateController.h"

#include "Tovrask.Bravadon.Controllers/Purchasing/PurchaseScreens.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Data/Shop/PurchaseDataWithGridRewards.h"
#include "Tovrask.Bravadon.Logic/SpecialOffers/SpecialOfferStateModels.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

SpecialOfferPurchaseStateController::SpecialOfferPurchaseStateController(
    SpecialOfferPurchaseStateArgs args, Controllers::Context& context)
    : StateController(context, "SpecialOfferPurchaseState", ScreenType::Transparent), StateArgs(std::move(args))
{
    PopStateOnBackButtonPressed = false;
    IgnoreTutorialBackButtonBehaviour = true;
}

void SpecialOfferPurchaseStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    if (hasAskedStore) // The screen of the purchase has closed, and this screen is in front again.
        return;

    hasAskedStore = true;
    Buy();
}

void SpecialOfferPurchaseStateController::Buy()
{
    if (!Logic::CanBuyPack(*Context().User.CurrentPlayer(), *StateArgs.OfferData, StateArgs.PackData))
        return PopState();

    const auto close = [this](const auto&) { PopState(); };
    PushState(NewInAppPurchaseBuyState(Context(),
        {
            .InAppPurchaseData = Logic::GetInAppPurchaseData(*StateArgs.OfferData, StateArgs.PackData),
            .OnBuySuccess = [this](const auto& purchase) { PresentRewards(*purchase); },
            .OnBuyPending = close,
            .OnBuyError = close,
        }));
}

void SpecialOfferPurchaseStateController::PresentRewards(const Data::PurchaseData& purchase)
{
    if (StateArgs.OnBuySuccess)
        StateArgs.OnBuySuccess();

    const auto* const goods = dynamic_cast<const Data::PurchaseDataWithGridRewards*>(&purchase);
    const Presents presents = goods ? goods->RewardPresents : Presents{};
    const RewardSequence::Settings settings{
        .placement = RewardSequence::Placement::Replace,
        .backKey = RewardSequence::BackKey::Finishes,
        .source = Data::RewardSource::Iap,
    };
    const auto onFinished = [&machine = Machine(), onCompleted = StateArgs.OnRewardPresentingCompleted]
    {
        if (onCompleted)
            onCompleted();
        // Closes the last reward, which has replaced this screen. If there were no presents, this screen is closed.
        Need(machine.CurrentState()).PopState();
    };
    RewardSequence::Start(Context(), Machine(), presents, settings, onFinished);
}

State NewSpecialOfferPurchaseState(Context& context, SpecialOfferPurchaseStateArgs args)
{
    return std::make_shared<SpecialOfferPurchaseStateController>(std::move(args), context);
}

}
