#pragma once

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Game/MainScene.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Views/Events/EventsPopupStateUiView.h"
#include "Tovrask.Bravadon.Views/Events/EventsStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

#include <set>

namespace Tovrask::Bravadon::Game
{

// Tests in which a player reaches all kinds of events and plays them.
class EventsTest : public PlayedTournamentTest
{
protected:
    EventsTest() { game->WaitForHome(); }

    const Config::CurrenciesCatalog& Currencies() const { return *Context().Application.Catalogs.CurrenciesCatalog; }
    int Balance(const Config::CurrencyCatalogEntry* currency) const
    {
        return Logic::GetCurrencyBalance(Player(), currency->id);
    }
    ScreenStack::IStateBase& Top() const { return Need(game->Machine().CurrentState()); }

    void ReachEvents() { Game::ReachEvents(*game); }

    // The events screen must be open.
    void OpenEvent(const std::string& title)
    {
        game->WaitFor<Views::EventsStateUiView>();
        for (const Views::EventBaseCellUiView* card : game->FindAll<Views::EventBaseCellUiView>())
            if (card->property("eventTitle").value<Host::TextComponent*>()->Text() == title)
                return game->Tap(*card, "invisibleButton");

        FAIL() << "No card is named " << title;
    }

    // Opens the popup of the event that is offered for a limited time.
    Views::EventsPopupStateUiView& OpenLimitedTimeEvent()
    {
        Top().PushState(Controllers::NewEventsPopupState(Context(), {Player().Events->LimitedTimeModeEvents.front()}));
        return game->WaitFor<Views::EventsPopupStateUiView>();
    }

    void Restart() { StartAgain(game->Close()); }

    void RestartAfter(TimeSpan time)
    {
        Host::Testing::MemoryFiles files = game->Close();
        PlayedGame::PassTime(files, time);
        StartAgain(std::move(files));
    }

    void PlayUntil(const std::function<bool()>& isDone)
    {
        constexpr int MostSteps = 3000;
        for (int step = 0; step < MostSteps; ++step)
        {
            Screen();
            if (isDone())
                return;

            if (restartsEverywhere && visited.insert(Situation()).second)
                Restart();
            else
                PlayStep();
        }
        FAIL() << "The event does not continue after " << Screen();
    }

    void PlayUntil(const char* screen)
    {
        PlayUntil([&] { return Screen() == screen; });
    }

    // Expects these warnings on the board: one before the player leaves the game, one before the player gives up.
    void ExpectWarnings(const char* ofLeaving, const char* ofGivingUp)
    {
        const auto expect = [this](const char* text)
        {
            game->WaitForScreen("MessageBoxState");
            EXPECT_TRUE(std::ranges::any_of(
                game->FindAll<Host::TextComponent>(), [=](const auto* shown) { return shown->Text() == text; }))
                << text;
            game->Tap("No");
            game->WaitForBoard();
        };
        game->WaitForBoard();
        game->PressBack();
        expect(ofLeaving);
        game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
        expect(ofGivingUp);
    }

    virtual std::string Situation() = 0; // Names the current situation, for restartsEverywhere.

    virtual void PlayStep() { Beginner(*game).Act(); }

    bool restartsEverywhere = false; // restarts the game once in each situation

private:
    std::set<std::string> visited;
};

}
