#include "Tovrask.Bravadon.Controllers/Purchasing/InAppPurchaseBuyStateController.h"

#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

namespace Tovrask::Bravadon::Controllers
{

InAppPurchaseBuyStateController::InAppPurchaseBuyStateController(
    InAppPurchaseBuyStateArgs args, Controllers::Context& context)
    : StateController(context, "InAppPurchaseBuyState", ScreenType::Transparent), Args(std::move(args))
{
    PopStateOnBackButtonPressed = false;
    IgnoreTutorialBackButtonBehaviour = true;
}

void InAppPurchaseBuyStateController::OnCreate()
{
    StateController::OnCreate();
    Logic::InAppPurchaseHandlerFactory& purchases = Context().InAppPurchaseHandlerFactory;
    ListenForOutcome(purchases.OnBuySuccess, Args.OnBuySuccess, /*bringsGoods=*/true);
    ListenForOutcome(purchases.OnBuyPending, Args.OnBuyPending, /*bringsGoods=*/false);
    ListenForOutcome(purchases.OnBuyError, Args.OnBuyError, /*bringsGoods=*/false);
    purchases.Buy(*Args.InAppPurchaseData);
}

void InAppPurchaseBuyStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    TryClose();
}

// An outcome for another pack belongs to an older purchase and is ignored. An outcome without a pack may belong to this
// purchase, so it counts.
// The goods may arrive while the message about a pending purchase is still open. Therefore, a success replaces an
// earlier outcome. Any other later outcome is ignored.
void InAppPurchaseBuyStateController::ListenForOutcome(
    Event<Outcome>& event, const InAppPurchaseBuyStateArgs::Callback& callback, bool bringsGoods)
{
    Listen(event,
        [this, callback, bringsGoods](const Outcome& outcome)
        {
            if ((reportOutcome && !bringsGoods) ||
                (outcome->IapPack && outcome->IapPackId() != Args.InAppPurchaseData->IapId))
                return;

            notice = outcome->Notice;
            reportOutcome = [callback, outcome]
            {
                if (callback)
                    callback(outcome);
            };
            TryClose();
        });
}

// If there is a notice for the player, a message opens first. When the message has closed, this function is called
// again and closes this screen.
void InAppPurchaseBuyStateController::TryClose()
{
    if (!reportOutcome || !IsInFront())
        return;

    if (notice != Data::PurchaseNotice::None)
    {
        const Data::PurchaseNotice newNotice = notice;
        notice = Data::PurchaseNotice::None;
        return PushState(MessageBoxFactory::CreatePurchaseMessage(Context(), newNotice));
    }
    PopStateThen(reportOutcome);
}

State NewInAppPurchaseBuyState(Context& context, InAppPurchaseBuyStateArgs args)
{
    return std::make_shared<InAppPurchaseBuyStateController>(std::move(args), context);
}

}
