#include "Base/Random.h"
#include "Base/RepositoryFiles.h"
#include "Host.Qt/Testing/Reach.h"
#include "Host/Preferences.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tools.Wanderer/Inspector.h"
#include "Tools.Wanderer/Items.h"
#include "Tools.Wanderer/PartStates.h"
#include "Tools.Wanderer/Visits.h"
#include "Tovrask.Bravadon.Controllers/BattlePass/BattlePassScreens.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/Destinations.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Chests/DailyChestData.h"
#include "Tovrask.Bravadon.Data/Dungeons/DungeonEventData.h"
#include "Tovrask.Bravadon.Data/Events/EventsData.h"
#include "Tovrask.Bravadon.Data/Onboarding/OnboardingData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/Beginner.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Game/Testing/TournamentPlay.h"
#include "Tovrask.Bravadon.Logic/Resetters/Resetter.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Nimbrel/AppPlugin.h"
#include "Tovrask.ScreenStack/IStateBase.h"
#include "Tovrask.ScreenStack/ScreenMachine.h"

#include <gtest/gtest.h>

#include <iterator>
#include <sstream>

namespace Wandering
{

using Tovrask::Bravadon::Game::Beginner;
using Tovrask::Bravadon::Game::PlayedGame;
using Tovrask::Bravadon::Views::ButtonComponent;

namespace
{

std::set<std::string> LinesOf(const std::string& text)
{
    std::set<std::string> lines;
    std::istringstream stream(text);
    for (std::string line; std::getline(stream, line);)
        lines.insert(line);
    return lines;
}

// Returns the lines that only one of the texts contains, marked with "-" or "+".
std::string FindChanges(const std::string& before, const std::string& now)
{
    const std::set<std::string> linesBefore = LinesOf(before);
    const std::set<std::string> linesNow = LinesOf(now);
    std::vector<std::string> changedLines;
    std::ranges::set_symmetric_difference(linesBefore, linesNow, std::back_inserter(changedLines));
    std::string changes;
    for (const std::string& line : changedLines)
        changes += (linesBefore.contains(line) ? "- " : "+ ") + line + "\n";
    return changes;
}

// Each test opens some screens and compares what code has decided there with its record in the folder Screens. It also
// reports visible faults of these screens.
class ScreenRecord : public testing::Test
{
protected:
    explicit ScreenRecord(
        const Tovrask::Bravadon::Game::PlayOptions& options = {}, const Host::Testing::MemoryFiles& files = {})
        : game(files, options)
    {
        game.Screen();            // waits until the game has started
        Base::Random::SetSeed(1); // A change of content can change how many random numbers the start needs.
    }

    // Replaces the player by one who can open all menus, and who has a guild and friends.
    void BecomeAdvanced()
    {
        LoadPreparedPlayer(game, "Everything");
        Connect(game);
        const std::string uid = Tovrask::Nimbrel::AppPlugin::Uid();
        LocalServer::Testing::PutIntoGuild(game.Server(), uid);
        LocalServer::Testing::MakeFriends(game.Server(), uid, 3);
        LocalServer::Testing::SendFriendRequests(game.Server(), uid, 2);
        game.Pass(1);

        // New champions and events must not change which screens open.
        game.Player().NewChampionsQueue.clear();
        game.Context().Resetter->EventsUpdater.ForceLimitedTimeEvent("lucky_draw");
        game.Player().Events->DailyEvents = game.Player().Events->LimitedTimeModeEvents;
    }

    // Replaces the player by one with the premium pass and an empty hoard. The battle pass and the token shop end soon,
    // and the player must wait for the next daily chest.
    void ReachEndOfSeason()
    {
        BecomeAdvanced();
        const Base::DateTime end = Base::DateTime::UtcNow().AddHours(20);
        Tovrask::Bravadon::Data::PlayerUserData& player = game.Player();
        player.BattlePass->HasPremium = true;
        player.BattlePass->EndTime = end;
        player.DailyChest = Base::New<Tovrask::Bravadon::Data::DailyChestData>();
        player.DailyChest->NextBattleChestResetTime = end;
        player.Vault = Base::New<Tovrask::Bravadon::Data::VaultData>();
        Tovrask::Bravadon::Logic::GetTokenCycle(game.Context().Application)->EndDate = end;
    }

    QQuickItem& TopView() const
    {
        return dynamic_cast<QQuickItem&>(game.Machine().CurrentState()->BaseUiView()->Transform());
    }

    void RecordScreen()
    {
        game.WaitUntilAtRest();
        inspector.FindFaults(TopView()); // The second call below reports the faults that are still there.
        game.Pass(0.5);                  // Some views show their content only after their timelines.
        game.WaitUntilReady();
        for (const std::string& fault : inspector.FindFaults(TopView()))
            ADD_FAILURE() << game.Screen() << ": " << fault;
        states.Add(TopView());
    }

    // Records this screen and those that follow, until the screen with this id opens.
    void RecordUntil(std::string_view end, Beginner& beginner)
    {
        do
        {
            RecordScreen();
            beginner.GoOn();
        } while (game.Screen() != end);
    }

    // Opens a screen, taps its buttons, and does the same on the screens that open. Other destinations are left out,
    // because they are explored separately.
    void Explore(const std::string& destination, const std::function<void()>& open)
    {
        size_t tapsBefore = 0;
        do
        {
            tapsBefore = tapped.size();
            game.WaitUntilReady();
            Base::Random::SetSeed(1); // Other screens must not change what this one chooses at random.
            open();
            RecordScreen();
            bool hasMoved = true;
            while (hasMoved)
                hasMoved = TryTapNewButton(destination) || TryGoBack(game);
        } while (tapped.size() > tapsBefore); // A tap may have led away from the other buttons.
    }

    // Taps a button that differs from all buttons tapped so far. Returns false if the top screen has none.
    bool TryTapNewButton(const std::string& destination)
    {
        const std::string screen = game.Screen();
        if (screen != destination && Tovrask::Bravadon::Controllers::IsDestination(screen))
            return false;

        game.test.LayOut();
        const Host::Testing::Reach reach(game.test.stage.Root());
        for (ButtonComponent* button : game.FindAll<ButtonComponent>())
        {
            if (!TopView().isAncestorOf(button) || !reach.TryFindPoint(*button))
                continue;
            const bool isNew = tapped.insert({screen, IdsOf(*button), ShownIdsAround(*button)}).second;
            if (!isNew)
                continue;

            game.Tap(*button);
            RecordScreen();
            return true;
        }
        return false;
    }

    void CompareRecord() const
    {
        const std::string test = testing::UnitTest::GetInstance()->current_test_info()->name();
        const std::filesystem::path file = Base::FindInRepository("src/Tools.Wanderer") / "Screens" / (test + ".txt");
        const std::string record = states.ToText();
        if (!std::filesystem::exists(file))
        {
            Base::WriteFile(file, record);
            FAIL() << file << " was missing, so it was written. Check its changes.";
        }

        const std::string changes = FindChanges(Base::ReadFile(file), record);
        if (!changes.empty())
            FAIL() << "The screens show or hide something else than before:\n"
                   << changes << "See \"When a screen changes\" in docs/tools.md. If you wanted this change, delete "
                   << file << " and run the test again. It writes the file.";
    }

    PlayedGame game;
    Inspector inspector;
    PartStates states; // on all screens
    // the screen and ids of each tapped button, and what was shown beside it
    std::set<std::tuple<std::string, std::string, std::set<std::string>>> tapped;
};

TEST_F(ScreenRecord, Destinations)
{
    for (const std::string& screen : FindDestinations(game))
    {
        BecomeAdvanced(); // again for each screen, because the last one may have started a tournament
        Explore(screen, [&] { OpenDestination(game, screen); });
    }
    CompareRecord();
}

TEST_F(ScreenRecord, EndOfSeason)
{
    using namespace Tovrask::Bravadon::Controllers;
    ReachEndOfSeason();
    game.Present(NewHomeState);
    while (game.Screen() != "HomeState")
        game.PressBack(); // closes an offer that has opened by itself
    RecordScreen();
    Explore("BattlePassState",
        [this]
        {
            game.Present([](Context& context)
                { return NewBattlePassState(context, Tovrask::Bravadon::Data::BattlePassEnterState::Hub); });
        });

    for (const std::string screen : {"ShopOffersState", "ShopChestState", "TokenShopState", "VaultState"})
        Explore(screen, [&] { GoTo(game.Context(), game.Machine(), {screen}); });
    CompareRecord();
}

TEST_F(ScreenRecord, Guild)
{
    BecomeAdvanced();
    VisitGuild(game, [this](const std::string&, const std::function<void()>& open) { Explore("GuildHubState", open); });
    CompareRecord();
}

TEST_F(ScreenRecord, Dungeon)
{
    ReachEvents(game);
    game.Player().Events->EventInProgress = game.Player().Events->DungeonEvent->Guid;
    Explore("DungeonState", [this] { game.Present(Tovrask::Bravadon::Controllers::NewDungeonState); });
    CompareRecord();
}

TEST_F(ScreenRecord, Popups)
{
    BecomeAdvanced();
    VisitPopups(game,
        [this](const std::string&, const std::function<void()>& open)
        {
            game.WaitUntilReady();
            open();
            RecordScreen();
        });
    CompareRecord();
}

TEST_F(ScreenRecord, Duel)
{
    Connect(game);
    const std::string uid = Tovrask::Nimbrel::AppPlugin::Uid();
    const std::string friendId = LocalServer::Testing::MakeFriends(game.Server(), uid, 1).front();
    game.Pass(1);
    LocalServer::Testing::ChallengePlayer(game.Server(), uid, friendId, /*rounds=*/1);
    game.WaitForScreen("FriendlyChallengeRequestState");
    RecordScreen();
    game.Tap("Accept");

    Beginner beginner(game);
    beginner.PlayUntil("ArmyDraftState");
    // The result is not recorded, because a new balance of the game can change it.
    RecordUntil("TournamentRewardState", beginner);
    CompareRecord();
}

TEST_F(ScreenRecord, Tournament)
{
    using namespace Tovrask::Bravadon::Data;
    game.StartTournament();

    // After the first battle, the player can choose an artifact, a new champion, or cards of another champion.
    LockedRewardData::Rewards = {
        {"GiantsBelt", BattleRewardType::Artifact, 1},
        {"ForestAssassin", BattleRewardType::Champion, 1},
        {"EmpireKnight", BattleRewardType::Champion, 5},
    };
    // If this test fails before the rewards are offered, they must not appear in later tests.
    const Base::Finally reset([] { LockedRewardData::Rewards.clear(); });
    Beginner beginner(game);
    RecordUntil("TournamentState", beginner); // the board of the second battle
    MakeNextBattleTheLast(game);
    RecordUntil("HomeState", beginner);
    CompareRecord();
}

struct ScreenRecordOfNewPlayer : ScreenRecord
{
    ScreenRecordOfNewPlayer() : ScreenRecord({.playsPrologue = true}) {}
};

TEST_F(ScreenRecordOfNewPlayer, Prologue)
{
    const auto hasSecondStageBegun = [this]
    { return game.Player().Onboarding->PrologueStage > 0 && game.Screen() == "StagePreBattleState"; };
    Beginner beginner(game);
    for (; !hasSecondStageBegun(); beginner.GoOn())
        RecordScreen();
    CompareRecord();
}

Host::Testing::MemoryFiles ChooseLanguage(const std::string& language)
{
    Host::Testing::MemoryFiles files;
    Host::PreferenceStore(files, "PlayerPrefs").Set("LocalizationManager.OverriddenLanguage", language);
    return files;
}

// Translations are often longer than the English texts.
struct TranslatedScreens : ScreenRecord, testing::WithParamInterface<std::string>
{
    TranslatedScreens() : ScreenRecord({}, ChooseLanguage(GetParam())) {}
};

TEST_P(TranslatedScreens, HaveTextsThatFit)
{
    BecomeAdvanced();
    const Visit visit = [this](const std::string&, const std::function<void()>& open)
    {
        game.WaitUntilReady();
        open();
        RecordScreen(); // reports texts that are cut off, too small or cover each other
    };
    for (const std::string& screen : FindDestinations(game))
        visit(screen, [&] { OpenDestination(game, screen); });
    VisitGuild(game, visit);
    VisitPopups(game, visit);
}

INSTANTIATE_TEST_SUITE_P(In, TranslatedScreens, testing::Values("de", "es", "fr", "ja", "ko", "pt", "ru", "zh"),
    [](const testing::TestParamInfo<std::string>& language) { return language.param; });

}

}
