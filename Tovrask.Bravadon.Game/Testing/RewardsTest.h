#pragma once

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Views/Chests/ChestStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/NewCardPresentationStateUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

// A player at home who is about to be given something.
class RewardsTest : public testing::Test
{
protected:
    RewardsTest() { game.WaitFor<Views::HomeStateUiView>(); }

    Controllers::Context& Context() const { return game.Scene().Context(); }
    ScreenStack::ScreenMachine& Machine() const { return game.Scene().ScreenMachine(); }
    Data::PlayerUserData& Player() const { return *Context().User.CurrentPlayer(); }
    const Config::Catalogs& Catalogs() const { return Context().Application.Catalogs; }
    const Config::CurrenciesCatalog& Currencies() const { return *Catalogs().CurrenciesCatalog; }
    int Balance(const Config::CurrencyCatalogEntry* currency) const
    {
        return Logic::GetCurrencyBalance(Player(), currency->id);
    }
    void Give(const Config::CurrencyCatalogEntry* currency, int amount) const
    {
        Context().Application.Banker.GiveCurrency({currency, amount});
    }

    void IntroduceQuests() const
    {
        Context().Application.OnboardingContext.UnlockQuestsEntryPoint();
        Context().Resetter->QuestsResetter.TrySetupQuests();
    }

    void TapTheFoot() { game.test.Press({360, 1210}), game.test.Release({360, 1210}); }
    void Pass(double seconds)
    {
        for (int frame = 0; frame < seconds * 30; ++frame)
            game.Step(1.0 / 30);
    }

    // Taps on until no chest, grid or new card is left.
    void TapThroughRewards()
    {
        for (int taps = 0; taps < 200; ++taps)
        {
            game.WaitUntilReady();
            if (!game.Find<Views::ChestStateUiView>() && !game.Find<Views::RewardGridStateUiView>() &&
                !game.Find<Views::NewCardPresentationStateUiView>())
                return;

            TapTheFoot();
            Pass(0.5);
        }
        FAIL() << "The rewards do not end.";
    }

    PlayedGame game;
};

}
