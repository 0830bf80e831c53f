#include "Tovrask.Bravadon.Controllers/Purchasing/InAppPurchaseBuyStateController.h"

#include "Tovrask.Bravadon.Data/Shop/PurchaseData.h"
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
    Await(purchases.OnBuySuccess, Args.OnBuySuccess);
    Await(purchases.OnBuyPending, Args.OnBuyPending);
    Await(purchases.OnBuyError, Args.OnBuyError);
    purchases.Buy(*Args.InAppPurchaseData);
}

void InAppPurchaseBuyStateController::OnTransitionInCompleted()
{
    StateController::OnTransitionInCompleted();
    TryClose();
}

// Older purchases may end meanwhile. An error that names no pack may be about this one.
void InAppPurchaseBuyStateController::Await(Event<Outcome>& event, const InAppPurchaseBuyStateArgs::Callback& callback)
{
    Listen(event,
        [this, callback](const Outcome& outcome)
        {
            if (tellOutcome || (outcome->IapPack && outcome->IapPackId() != Args.InAppPurchaseData->IapId))
                return;

            tellOutcome = [callback, outcome]
            {
                if (callback)
                    callback(outcome);
            };
            TryClose();
        });
}

// A screen that is covered cannot close; it does when it is in front again.
void InAppPurchaseBuyStateController::TryClose()
{
    if (tellOutcome && Machine().CurrentState() == this && !Machine().IsInTransitionOut())
        PopStateThen(tellOutcome);
}

State NewInAppPurchaseBuyState(Context& context, InAppPurchaseBuyStateArgs args)
{
    return std::make_shared<InAppPurchaseBuyStateController>(std::move(args), context);
}

}
