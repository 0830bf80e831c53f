#pragma once

#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Armies/ChampionPositionerController.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/ArmyPlacementController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Game/MainScene.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationContext.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Profile/PlayerRules.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Views/Events/EventsStateUiView.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardCardUiView.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

#include <set>

namespace Tovrask::Bravadon::Game
{

// A player who has reached all kinds of events, and somebody who plays them.
class EventsTest : public testing::Test
{
protected:
    static constexpr int PrestigeForAllKinds = 650;

    explicit EventsTest(const PlayOptions& options = {}) : game(std::in_place, Host::Testing::MemoryFiles(), options)
    {
        game->WaitFor<Views::HomeStateUiView>();
    }

    Controllers::Context& Context() const { return game->Scene().Context(); }
    Data::PlayerUserData& Player() const { return *Context().User.CurrentPlayer(); }
    const Config::CurrenciesCatalog& Currencies() const { return *Context().Application.Catalogs.CurrenciesCatalog; }
    int Balance(const Config::CurrencyCatalogEntry* currency) const
    {
        return Logic::GetCurrencyBalance(Player(), currency->id);
    }
    ScreenStack::IStateBase& Screen() const { return Need(game->Scene().ScreenMachine().CurrentState()); }

    void ReachEvents()
    {
        Logic::ApplicationContext& application = Context().Application;
        application.OnboardingContext.CompletePvpTournament();
        application.Banker.GiveCurrency({Currencies().prestigePointsEntry, PrestigeForAllKinds});
        Logic::UnlockPendingLeagues(application, Player());
        Player().LastNewRecruitSeen = INT32_MAX;
        game->Present(Controllers::NewHomeState);
        PlayUntil([&] { return Screen().Id() == "EventsState"; });
    }

    // On the events screen.
    void OpenEvent(const std::string& title)
    {
        game->WaitFor<Views::EventsStateUiView>();
        for (const Views::EventBaseCellUiView* card : game->FindAll<Views::EventBaseCellUiView>())
            if (card->property("eventTitle").value<Host::TextComponent*>()->Text() == title)
                return game->Tap(*card, "invisibleButton");

        FAIL() << "No card is named " << title;
    }

    static void SetStrength(const List<Ref<Data::TournamentOpponentData>>& opponents, float factor)
    {
        for (const auto& opponent : opponents)
            for (const auto& battle : opponent->Battles)
                for (const auto& champion : battle->Army->Champions)
                    champion->StatisticAdjustments->Attack = champion->StatisticAdjustments->Health = factor;
    }

    void Restart()
    {
        const Host::Testing::MemoryFiles files = game->Close();
        game.reset();
        game.emplace(files);
    }

    // Does on each screen what leads on.
    void PlayUntil(const std::function<bool()>& isDone)
    {
        constexpr int MostSteps = 600;
        for (int step = 0; step < MostSteps; ++step)
        {
            game->WaitUntil([&] { return game->IsReady() && Screen().Id() != "StartupState"; });
            if (isDone())
                return;

            if (restartsEverywhere && visited.insert(Situation()).second)
                Restart();
            else
                PlayStep();
        }
        FAIL() << "It does not go on from " << Screen().Id();
    }

    virtual std::string Situation() const // Differs from step to step.
    {
        const Ref<Data::TournamentData> tournament = Player().CurrentTournament();
        return Format("{0} {1}", Screen().Id(), tournament ? tournament->NumberOfCurrentBattle : 0);
    }

    virtual void PlayStep()
    {
        const std::string id = Screen().Id();
        if (id == "TournamentState")
            return FillBoardAndFight();
        if (id == "BattleRewardState")
            game->Tap(game->WaitFor<Views::BattleRewardCardUiView>());
        else if (id == "TooltipState" || id == "MessageBoxState")
            game->PressBack();
        else if (id != "BattleState" && id != "HomeState")
            TapTheFoot();

        Pass(0.5);
    }

    // Where the buttons that go on stand.
    void TapTheFoot() { game->test.Press({360, 1205}), game->test.Release({360, 1205}); }

    void Pass(double seconds)
    {
        for (int frame = 0; frame < seconds * 10; ++frame)
            game->Step(0.1);
    }

    std::optional<PlayedGame> game;
    bool restartsEverywhere = false; // once in each situation

private:
    void FillBoardAndFight()
    {
        Controllers::ArmyPlacementController& board =
            As<Controllers::TournamentStateController>(&Screen())->ArmyPlacement();
        for (const Data::ChampionPanelData& card : std::vector(board.ChampionPanel().Champions()))
            board.Positioner().CreateChampionAtAvailableTile(
                card.CatalogEntry->id, card.Level, Data::ChampionPlacementMode::Click);

        Pass(0.5);
        if (Screen().Id() == "TournamentState")
            game->Tap("Battle");
        Pass(0.5);
    }

    std::set<std::string> visited;
};

}
