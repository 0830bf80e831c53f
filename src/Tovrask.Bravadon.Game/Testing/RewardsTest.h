#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Chests/ChestsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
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

// A player on the home screen, with functions that give currencies and collect rewards.
class RewardsTest : public testing::Test
{
protected:
    RewardsTest() { game.WaitForHome(); }

    Controllers::Context& Context() const { return game.Context(); }
    ScreenStack::ScreenMachine& Machine() const { return game.Machine(); }
    Data::PlayerUserData& Player() const { return game.Player(); }
    const Config::Catalogs& Catalogs() const { return Context().Application.Catalogs; }
    const Config::CurrenciesCatalog& Currencies() const { return *Catalogs().CurrenciesCatalog; }
    int Balance(const Config::CurrencyCatalogEntry* currency) const
    {
        return Logic::GetCurrencyBalance(Player(), currency->id);
    }
    int Gold() const { return Balance(Currencies().softCurrency); }
    int Gems() const { return Balance(Currencies().premiumCurrency); }
    void Give(const Config::CurrencyCatalogEntry* currency, int amount) const
    {
        Context().Application.Banker.GiveCurrency({currency, amount});
    }

    void IntroduceQuests() { ReachQuests(game); }

    void Pass(double seconds) { game.Pass(seconds, 1.0 / 30); } // Short frames, because some steps take several frames.
    void TapThroughRewards() { Game::TapThroughRewards(game); }

    // Returns what a part of the view shows, for example: TextOf(page, "guildNameText")
    static std::string TextOf(const QObject& view, const char* part)
    {
        return Need(view.property(part).value<Host::TextComponent*>()).Text();
    }

    // Returns whether a part of the view is shown, for example: IsShown(button, "notification")
    static bool IsShown(const QObject& view, const char* part)
    {
        return Need(view.property(part).value<Host::SceneObject*>()).IsActive();
    }

    // Checks that the view shows all these texts and pictures. A picture is given by its file, such as
    // "sprites/chests/Gold.svg". PlayedGame::Shows also finds texts of other views, for example of the screen behind a
    // popup.
    static testing::AssertionResult ShowsAll(Host::ISceneObject& view, std::vector<std::string> textsAndPictures)
    {
        for (const auto* label : view.FindAll<Host::TextComponent>())
        {
            if (label->isVisible())
                std::erase(textsAndPictures, label->Text());
        }
        for (const auto* picture : view.FindAll<Host::ImageComponent>())
        {
            if (picture->isVisible())
                std::erase(textsAndPictures, picture->Source().toStdString());
        }
        if (textsAndPictures.empty())
            return testing::AssertionSuccess();
        return testing::AssertionFailure() << "The view does not show " << testing::PrintToString(textsAndPictures);
    }

    PlayedGame game;
};

}
