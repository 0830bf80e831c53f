/*
 * Opens the developer menus in a running game and presses their rows. EveryMenuTest runs once for
 * each kind of menu: OpenMenu brings the game to a screen where the menu exists, PressRow operates
 * one row, and errors arrive through DebugMenus' OnFailed, where IsFault separates faults from
 * explanations. Rows change static values, which the fixture resets afterwards. The single tests
 * that follow check touch, dungeons, rewards, hints and the battle's debug view, and a disabled
 * one writes prepared players to files.
 */
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"

#include "Host.Qt/Scene/SimulatedSafeArea.h"
#include "Tovrask.Bravadon.BackendConfigs/BackendInitializationConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Dungeons/DungeonEventConfig.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Config/Settings/GameConfig.h"
#include "Tovrask.Bravadon.Controllers/Battles/World/SimulationDebugGui.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Social/SocialProviderHelper.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxStateController.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedGame.h"
#include "Tovrask.Bravadon.Game/Testing/PressInMenu.h"
#include "Tovrask.Bravadon.Logic/BackendConfigs/InitializationConfigRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Contexts/GameSettings.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/DeveloperMenuStateModel.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonEventGenerator.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Logic/Matchmaking/LocalMatchmakers.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateHandler.h"
#include "Tovrask.Bravadon.Logic/Restore/UserStateSender.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Startup/StartupLoading.h"
#include "Tovrask.Bravadon.Logic/Statistics/PlayStatistics.h"
#include "Tovrask.Bravadon.Storage/DocumentFormats.h"
#include "Tovrask.Bravadon.Views/Battles/SpeedChangeButtonComponent.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DebugCanvasUiView.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/DeveloperSwitches.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/SimulationDebugUiView.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"
#include "Tovrask.Pooling/InstancePool.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

#include <fstream>
#include <set>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace DeveloperTools;
using Controllers::DeveloperMenuKind;
using Controllers::DeveloperMenuStateController;

// Written as menu, dot, row, exactly like the text in pressed, because the test looks that text up
// here. A renamed row has to be renamed here too, or the test would press it.
const std::set<std::string> RowsThatEndTheGame = {
    "ApplicationMenu.ResetAndQuit", "ApplicationMenu.TestCrash", "ApplicationMenu.TestNativeCrash"};

// Puts the player into a running dungeon without the usual way of joining one. The player must be
// loaded, so call it after WaitForHome.
void EnterDungeon(PlayedGame& game)
{
    const Controllers::Context& context = game.Context();
    const Logic::ApplicationConfigurations& configurations = context.Application.Configurations;
    Data::PlayerUserData& player = *context.User.CurrentPlayer();
    // The champions come before the event, because the generator receives the player and can take
    // the collection into account.
    for (const auto* champion : context.Application.Catalogs.ChampionsCatalog->entries)
        Logic::ObtainChampion(player, *champion);
    const auto dungeon = Logic::GenerateDungeonEvent(
        *configurations.Get(&BackendConfigs::CdnItemConfigs::DungeonEventConfig),
        *Logic::GetDungeonCycleConfig(configurations.InitializationConfig.Get()), player, context.Application.Catalogs);
    // The event has to be marked as running in two places: in its own state, and by its Guid in
    // EventInProgress. Both are set before the screen is presented, because the screen reads them.
    dungeon->State = Data::EventState::InProgress;
    player.Events->DungeonEvent = dungeon;
    player.Events->EventInProgress = dungeon->Guid;
    game.Present(Controllers::NewDungeonState);
    game.WaitFor<Views::DungeonStateUiView>();
}

// For each screen that has its own developer menus, a function that opens the screen.
const std::map<std::string, void (*)(PlayedGame&)> ways = {
    {"HomeStateController", [](PlayedGame&) {}},
    {"DeveloperMenuStateController", [](PlayedGame&) {}},
    {"TournamentStateController", [](PlayedGame& game) { game.StartTournament(); }},
    {"DungeonStateController", EnterDungeon},
    {"BattleStateController",
        [](PlayedGame& game)
        {
            game.StartTournament();
            game.StartBattle();
        }},
};

// Clicks the first active button whose text begins with textStart, so a caption may end in a
// changing value such as a number. FAIL leaves only this function, and the calling test goes on.
void ClickButton(const std::vector<Views::ButtonComponent*>& buttons, const std::string& textStart)
{
    for (Views::ButtonComponent* button : buttons)
    {
        if (button->IsActive() && button->Text().starts_with(textStart))
            return button->OnClick();
    }
    FAIL() << "There is no button with the text " << textStart;
}

// Tests one kind of menu with a game of its own, so rows can affect later rows of the same menu
// but not the player of another menu.
class EveryMenuTest : public testing::TestWithParam<DeveloperMenuKind>
{
protected:
    EveryMenuTest()
    {
        // A simulated player may own almost all artifacts, so there are too few new ones to offer.
        game.AllowReports("Could not generate artifacts!");
        game.WaitForHome();
        const std::string_view name = GetParam().Name;
        // These menus need a guild. GuildsMenu has a row that founds a guild itself.
        if (name == "PopupsMenu" || (name.starts_with("Guild") && name != "GuildsMenu"))
            FoundGuild();
        // A row's exception does not come out of OnClick but is passed to this handler. At that
        // moment pressed still names the row, so the message tells which one failed.
        failures = DebugMenus::Instance().OnFailed.Subscribe([this](const std::exception_ptr& error)
            { EXPECT_FALSE(IsFault(error)) << pressed << ": " << Describe(error); });
    }

    // The game still exists while this body runs, because members are destroyed after it. Static
    // values outlive the game, and a changed one would reach the next test in the same process. A
    // row that changes a further static value needs its reset here.
    ~EveryMenuTest() override // Resets static values that the rows have changed.
    {
        Host::SimulatedSafeArea::SetCurrent(nullptr);
        Culture::SetCurrent({});
        Views::SendLogsButtonOnly::Enabled = false;
        Views::SpeedChangeButtonComponent::IsSpeedChangeEnabled = false;
        Data::LockedRewardData::Rewards.clear();
        Logic::ChangedGameSettings.reset();
        Logic::LocalMatchmakingNumberOfOpponents::Classic = Logic::LocalMatchmakingNumberOfOpponents::ClassicDefault;
        Logic::LocalMatchmakingNumberOfOpponents::Gauntlet = Logic::LocalMatchmakingNumberOfOpponents::GauntletDefault;
        Logic::MatchmakingSettings::TournamentStatisticsMaxHistory = 30;
        Pooling::InstancePool::ForceGrowInstancePool = false;
    }

    // Uses the mocked social server, because it offers everything that the guild menus need.
    void FoundGuild()
    {
        Controllers::Context& context = game.Context();
        // The mock must be chosen before the guild is founded, because the founding goes to the
        // provider that is set at that time.
        Controllers::SocialProviderHelper(context).SetLocalMock(Logic::LocalMockNetworkSimulationMode::GoodNoErrors);
        const auto guild = New<Networking::CreateUpdateGuildParams>();
        guild->Name = "Wolves";
        const auto founding = context.Application.Social->Guilds.CreateGuildAsync(*guild);
        // The call above only starts the founding. The menus need the finished guild, so the game
        // runs until it is there.
        game.WaitUntil([&] { return context.Application.Social->Guilds.GetGuild() != nullptr; }, "the guild");
    }

    // With PICTURES=/tmp/pictures, saves a picture of what each row has opened.
    void TakePictureIfWanted() const
    {
        // The name of the row becomes the file name: a row X of EventsMenu gives
        // /tmp/pictures/EventsMenu.X.png.
        if (const char* folder = std::getenv("PICTURES"))
            game.test.stage.SavePicture(QString::fromStdString(std::string(folder) + "/" + pressed + ".png"));
    }

    // A row may throw an exception that explains why it cannot work. Other exceptions are faults.
    static bool IsFault(const std::exception_ptr& error)
    {
        // Rethrowing is the only standard way to learn the type inside an exception_ptr. The
        // handlers are tried from top to bottom, so the three specific types come before Exception
        // and count as faults even when they carry a message.
        try
        {
            std::rethrow_exception(error);
        }
        catch (const NullReferenceException&)
        {
            return true;
        }
        catch (const InvalidCastException&)
        {
            return true;
        }
        catch (const ArgumentOutOfRangeException&)
        {
            return true;
        }
        catch (const Exception& known)
        {
            // A message counts as the explanation, so an exception without one is a fault.
            return known.Message().empty();
        }
        catch (...)
        {
            // Catches what is not an Exception, such as a thrown number.
            return true;
        }
    }

    // Opens the tested menu, even if the last row has opened another screen.
    std::shared_ptr<DebugMenu> OpenMenu()
    {
        ScreenStack::ScreenMachine& machine = game.Machine();
        // A row may have changed the scale, and the waits below should run with the base value 1.
        game.test.frames.Scale().SetBaseValue(1);
        // With a restored player, the home screen would show a question.
        game.Context().UserStateHandler.OfferRestoredPlayer(nullptr);
        // Being in the developer menus is not enough: they may have been opened over a screen that
        // lacks the tested menu. In both cases the way starts again from the home screen.
        if (!dynamic_cast<DeveloperMenuStateController*>(machine.CurrentState()) || !FindMenu())
        {
            // If a dungeon were in progress, the home screen would open the events screen.
            game.Context().User.CurrentPlayer()->Events->DungeonEvent = nullptr;
            game.Present(Controllers::NewHomeState);
            game.WaitForHome();
            // A kind without a Screen is reached from the home screen. For the others, at throws
            // std::out_of_range if ways has no entry, so a new screen with menus of its own must
            // be added there.
            if (GetParam().Screen)
                ways.at(NameOf(*GetParam().Screen))(game);
            Need(machine.CurrentState()).PushState(std::make_shared<DeveloperMenuStateController>(game.Context()));
            game.WaitFor<Views::DeveloperMenuStateUiView>();
            // A loop, because several messages can lie on top of each other, and the menu's view
            // already exists beneath them.
            while (dynamic_cast<Controllers::MessageBoxStateController*>(machine.CurrentState()))
            {
                game.PressBack(); // The draw call check shows a message for each screen that draws too much.
                game.WaitUntilReady();
            }
            Screen().UiView().SetMenuMode(Views::MenuStateUiViewMode::Detailed);
        }
        // Searches again, because the screen opened above can have brought other menu objects than
        // those that were checked.
        const std::shared_ptr<DebugMenu> menu = FindMenu();
        Screen().DebugMenus().OpenSubmenu(menu);
        return menu;
    }

    // Gives null when the menu is not offered on the present screen, which OpenMenu takes as a
    // reason to open the right one.
    static std::shared_ptr<DebugMenu> FindMenu()
    {
        for (const auto& menu : DebugMenus::Instance().GetAll())
        {
            // Applied to a reference to a polymorphic object, typeid gives the class of the object
            // itself and not DebugMenu. The class name is what a kind is compared with.
            const DebugMenu& found = *menu;
            if (NameOf(typeid(found)) == GetParam().Name)
                return menu;
        }
        return nullptr;
    }

    // May be called only while the developer menus are the current state, as they are after
    // OpenMenu.
    DeveloperMenuStateController& Screen() const
    {
        return *As<DeveloperMenuStateController>(game.Machine().CurrentState());
    }

    // Expects the whole caption, unlike ClickButton, which compares only the beginning.
    void Press(const std::string& caption) const
    {
        const auto buttons = Screen().UiView().ContentMenuTransform().FindAll<Views::ButtonComponent>();
        const auto button = std::ranges::find_if( // Searches backwards, because tabs with the same name come first.
            buttons.rbegin(), buttons.rend(), [&](auto* other) { return other->Text() == caption; });
        // Keeps the end of the range from being dereferenced. The assertion leaves only Press, so
        // the remaining rows are still tried.
        ASSERT_NE(button, buttons.rend()) << caption;
        (*button)->OnClick();
    }

    // Operates a row according to its type: a slider goes to its maximum, a text row is left alone
    // because it has nothing to press, and any other row is pressed as a button.
    void PressRow(const DebugRow& row)
    {
        if (std::holds_alternative<DebugSliderRow>(row))
        {
            for (DebugSlider* slider : Screen().UiView().ContentMenuTransform().FindAll<DebugSlider>())
            {
                // The colon ends the name, so a slider "Speed: 2" is found for the name "Speed",
                // but "Speed Limit: 2" is not. Raising the event acts like a player who has moved
                // the slider.
                if (slider->Text().starts_with(Spacify(NameOfRow(row)) + ":"))
                    slider->OnValueChanged.Raise(std::get<DebugSliderRow>(row).Maximum);
            }
        }
        else if (!std::holds_alternative<DebugTextRow>(row))
        {
            // A catalog entry shows its name unchanged, while the caption of any other row has
            // passed through Spacify. The wrong form would find no button.
            const auto* const toggle = std::get_if<DebugToggleRow>(&row);
            Press(toggle && toggle->IsEntry ? toggle->Name : Spacify(NameOfRow(row)));
        }
    }

    // Without this object, DebugMenus::Instance() throws, and the constructor's subscription would
    // fail.
    const MenusForDevelopers menus;
    PlayedGame game;
    // The row being tried, as menu, dot, row. It serves the list of skipped rows, the messages and
    // the picture names.
    std::string pressed;
    // Declared last and therefore destroyed first, so the handler is gone before pressed and the
    // game, which it could otherwise still use.
    Subscription failures;
};

// A row may throw an exception that explains why the row cannot work now. Any other exception fails the test.
TEST_P(EveryMenuTest, EachRowWorksOrExplainsWhyNot)
{
    constexpr int EntriesToTry = 3; // the number of catalog entries that are tested in each menu

    int entries = 0;
    // The list is taken once, before any row is pressed, so the loop keeps its order and length
    // even when a row makes OpenMenu build a new screen.
    const DebugRows rows = OpenMenu()->Rows();
    for (const DebugRow& row : rows)
    {
        // Set before the row can be skipped, because the check against RowsThatEndTheGame needs
        // it.
        pressed = std::string(GetParam().Name) + "." + NameOfRow(row);
        const auto* const toggle = std::get_if<DebugToggleRow>(&row);
        const bool isEntry = toggle && toggle->IsEntry;
        if (isEntry)
            ++entries;
        // Entries are counted before this comparison, so in a menu with ten entries the first
        // three are pressed and the fourth, with entries at 4, is the first to be skipped. Rows
        // that are not entries do not count and are still tried.
        if ((isEntry && entries > EntriesToTry) || RowsThatEndTheGame.contains(pressed))
            continue;

        OpenMenu(); // The last row may have opened another screen.
        PressRow(row);
        game.Pass(1);
        // Work that the row has started may fail later. Waiting here lets such an error arrive
        // while pressed still names this row.
        game.WaitUntilReady();
        TakePictureIfWanted();
        EXPECT_FALSE(game.WantsToQuit()) << pressed;
    }
}

// Each test bears the name of its menu. GoogleTest requires these names to be unique and free of
// spaces and punctuation, so this holds for the names of the kinds too.
INSTANTIATE_TEST_SUITE_P(DeveloperMenus, EveryMenuTest, testing::ValuesIn(Controllers::DeveloperMenuKinds()),
    [](const auto& info) { return info.param.Name; });

TEST(DeveloperMenuTest, ANormalGameHasNoDeveloperMenus)
{
    PlayedGame game;
    game.WaitForHome();
    EXPECT_FALSE(game.Find<Views::DebugCanvasUiView>());
    // A missing instance is an exception and not a null reference, so code for normal games must
    // not ask for it.
    EXPECT_THROW(DebugMenus::Instance(), NullReferenceException);
}

// Other tests press the rows of the menus without a tap.
TEST(DeveloperMenuTest, TheMenusCanBeUsedByTouch)
{
    const MenusForDevelopers menus;
    PlayedGame game;
    game.WaitForHome();
    game.Tap("DBG"); // the button above the home screen
    game.WaitFor<Views::DeveloperMenuStateUiView>();
    EXPECT_FALSE(game.Find<Views::DebugCanvasUiView>()) << "The menus hide the button.";

    game.Tap("ALL MENUS");
    game.Tap("Champions");
    game.Tap("Obtain All");
    EXPECT_EQ(game.Player().UnlockedChampionLevels.size(),
        game.Context().Application.Catalogs.ChampionsCatalog->entries.size())
        << "The last tap unlocks all champions.";

    // One press is enough, although the taps went through two levels of menus: it closes the menus
    // as a whole.
    game.PressBack();
    game.WaitUntilGone<Views::DeveloperMenuStateUiView>();
    EXPECT_TRUE(game.Find<Views::DebugCanvasUiView>()) << "The button is back.";
}

TEST(DeveloperMenuTest, ANewDungeonEndsTheOldOne)
{
    const MenusForDevelopers menus;
    PlayedGame game;
    game.WaitForHome();
    EnterDungeon(game);
    EXPECT_FALSE(game.Player().Events->EventInProgress.empty());

    Need(game.Machine().CurrentState()).PushState(std::make_shared<DeveloperMenuStateController>(game.Context()));
    game.WaitFor<Views::DeveloperMenuStateUiView>();
    PressInMenu("EventsMenu", "RegenerateDungeonEvent");
    // The home screen would pass on to the events screen if a dungeon were still in progress, so
    // reaching it already shows that the old one has ended.
    game.WaitForHome();
    EXPECT_TRUE(game.Player().Events->EventInProgress.empty());
}

TEST(DeveloperMenuTest, ASelectedArtifactReplacesTheOfferedChampions)
{
    const MenusForDevelopers menus;
    PlayedGame game;
    game.StartTournament();
    game.Context().Application.OnboardingContext.UnlockShopEntryPoint(); // shows the reroll button
    // The round must be set before the new state is created, because the kind of reward depends on
    // it.
    game.Player().CurrentTournament()->NumberOfCurrentRound = 4;         // After this round, players choose a champion.
    game.Machine().PresentState(Controllers::NewTournamentState(game.Context(), {.GiveBattleRewards = true}));
    const auto& rewards = game.WaitFor<Views::BattleRewardStateUiView>();
    game.WaitUntilAtRest();

    // The next offer consists of the selected artifact.
    PressInMenu("BattleRewardLockMenu", "LuckyCoin");
    // The offer on the screen was made before the artifact was selected, so only a new one can
    // contain it.
    game.Tap(rewards.ReRollUiView());
    game.WaitUntilAtRest();

    // The player chooses the first reward.
    game.Tap(*rewards.RewardCards().front());
    game.Tap("Choose");
    game.WaitUntilGone<Views::BattleRewardStateUiView>();
    EXPECT_EQ(game.Player().Army->Artifacts[0]->Id, "LuckyCoin");
}

TEST(DeveloperMenuTest, TheHintButtonDoesNotCoverTheBoard)
{
    const MenusForDevelopers menus;
    PlayedGame game;
    game.StartTournament();
    PressInMenu("BattleHintsMenu", "ToggleBattleHintsButton");
    // The button must be reachable itself, and the next tap shows that it still leaves the hero
    // free.
    game.Tap("HINT");
    game.Tap(game.WaitForBoard(), "worldOpponentHeroButton"); // throws an exception if another button covers the hero
}

TEST(DeveloperMenuTest, ABattleShowsDetailsOfAChampion)
{
    const MenusForDevelopers menus;
    PlayedGame game;
    game.StartTournament();
    Controllers::SimulationDebugGui::SetEnabled(true);
    // ASSERT_TRUE leaves the test at once when it fails. This guard then still resets the static
    // switch, and after a full run it merely repeats the call made at the end.
    const Finally disable([] { Controllers::SimulationDebugGui::SetEnabled(false); });
    game.StartBattle();
    game.Step(0.1);
    auto* const debug = game.Find<Views::SimulationDebugUiView>();
    ASSERT_TRUE(debug);

    // Each champion has a button with its health.
    const auto buttons = debug->FindAll<Views::ButtonComponent>();
    // The text goes on with the health, so only its beginning is compared, and the first champion
    // is taken. The list was made before a champion was selected and serves for the page buttons
    // too. ClickButton asks at each click whether a button is active.
    ClickButton(buttons, "H: ");
    game.Step(0.1);
    ASSERT_TRUE(debug->Selected());

    // The selected champion has several pages.
    using enum Views::SimulationDebugType;
    for (const auto& [button, page] :
        {std::pair("Stats", Status), {"FX", Fx}, {"Path", Path}, {"Modifiers", Modifiers}, {"Logs", Log}})
    {
        ClickButton(buttons, button);
        game.Step(0.1);
        EXPECT_EQ(debug->Page(), page) << button;
    }

    // Switching off hides the view but does not delete it, so the pointer can still be asked
    // afterwards.
    Controllers::SimulationDebugGui::SetEnabled(false);
    game.Step(0.1);
    EXPECT_FALSE(debug->IsActive());
}

// This is a tool. It writes the players with whom a game for developers can begin. Run it in the project's folder
// whenever characters or leagues have changed.
TEST(DeveloperMenuTest, DISABLED_WritesThePreparedPlayers)
{
    PlayedGame game;
    game.WaitForHome();
    const Logic::UserContext& user = game.Context().User;
    Logic::ApplicationContext& application = game.Context().Application;
    // Writes the player as he is at the moment of the call: write("Middle") fills
    // content/players/Middle.player and replaces its former content. The path is relative to the
    // working folder.
    const auto write = [&](const char* name)
    {
        const auto state = Logic::ToUserState(*user.CurrentPlayer(), *application.Catalogs.CurrenciesCatalog);
        std::ofstream(std::string("content/players/") + name + ".player")
            << WriteJson(state, Storage::BackendDocuments) << '\n';
    };

    // This player has reached the middle of the game, and owns the characters that players usually own there.
    constexpr int PrestigeOfTheMiddle = 1000;
    // The order matters: the points decide which leagues are pending, and the characters follow
    // from the progression reached by then.
    application.Banker.GiveCurrency({application.Catalogs.CurrenciesCatalog->prestigePointsEntry, PrestigeOfTheMiddle});
    Logic::UnlockPendingLeagues(application, *user.CurrentPlayer());
    Logic::ObtainCharactersByProgression(application, *user.CurrentPlayer());
    write("Middle");

    // This player owns everything.
    const Config::DeveloperConfig noStates;
    // Continues with the same player, so the middle of the game must already be written when
    // everything is unlocked.
    Logic::DeveloperMenuStateModel model(user, application, noStates);
    model.UnlockAndObtainAll();
    model.GiveCoins();
    write("Everything");
}

}

}
