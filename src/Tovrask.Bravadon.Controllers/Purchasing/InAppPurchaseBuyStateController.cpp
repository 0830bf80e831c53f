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
            if ((tellOutcome && !bringsGoods) ||
                (outcome->IapPack && outcome->IapPackId() != Args.InAppPurchaseData->IapId))
                return;

            notice = outcome->Notice;
            tellOutcome = [callback, outcome]
            {
                if (callback)
                    callback(outcome);
            };
            TryClose();
        });
}

// A covered screen cannot close. It closes when it is in front again.
void InAppPurchaseBuyStateController::TryClose()
{
    if (!tellOutcome || Machine().CurrentState() != this || Machine().IsInTransitionOut())
        return;

    if (notice == Data::PurchaseNotice::None)
        return PopStateThen(tellOutcome);

    // When the message has closed, this function is called again. Without a notice, it then closes this screen.
    const Data::PurchaseNotice shown = notice;
    notice = Data::PurchaseNotice::None;
    PushState(MessageBoxFactory::CreatePurchaseMessage(Context(), shown));
}

State NewInAppPurchaseBuyState(Context& context, InAppPurchaseBuyStateArgs args)
{
    return std::make_shared<InAppPurchaseBuyStateController>(std::move(args), context);
}

}
