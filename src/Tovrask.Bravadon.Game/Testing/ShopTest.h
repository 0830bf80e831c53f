/*
 * Opens a page of the shop in the game of RewardsTest and goes through a purchase: tap an offer,
 * confirm it in the popup and, if it costs money, answer the store's dialog. Each step waits for
 * its view, so tests can call them one after another.
 */
#pragma once

#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopListUiView.h"
#include "Tovrask.Bravadon.Views/Shop/ShopPopupUiView.h"

namespace Tovrask::Bravadon::Game
{

// Tests in which a player visits the pages of the shop.
class ShopTest : public RewardsTest
{
protected:
    using NewPage = Controllers::State (*)(Controllers::Context&, Controllers::ShopStateArgs);

    // Waits first, so that the id is not read in the middle of a change of screens.
    std::string Screen() { return game.WaitUntilReady(), Machine().CurrentState()->Id(); }
    Views::ShopListUiView& Open(NewPage newPage, Controllers::ShopStateArgs args = {})
    {
        Machine().PresentState(newPage(Context(), std::move(args)));
        game.WaitUntilAtRest();
        return game.WaitFor<Views::ShopListUiView>();
    }

    // Scrolls to the cell first.
    void TapOffer(Views::ShopOfferBaseUiView& cell)
    {
        game.WaitFor<Views::ShopListUiView>().ScrollView().SetPosition(cell.y());
        game.Tap(cell.OfferButton());
    }

    void Confirm() { game.Tap(game.WaitFor<Views::ShopPopupUiView>(), "buyOfferButton"); }
    // The button is a name in the dialog, such as "buyButton" or "payLaterButton".
    void AnswerStore(const char* button) { game.Tap(game.WaitFor<Views::PurchaseDialogUiView>(), button); }
};

}
