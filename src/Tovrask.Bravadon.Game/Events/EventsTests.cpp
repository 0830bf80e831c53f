#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.BackendConfigs/Events/EventTemplatesConfig.h"
#include "Tovrask.Bravadon.BackendConfigs/GameModes/GameModesSystemConfig.h"
#include "Tovrask.Bravadon.Controllers/Events/EventsScreens.h"
#include "Tovrask.Bravadon.Controllers/Music/MusicController.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Shop/ShopScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentFinisher.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyDecksData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Statistics/StatisticsData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
#include "Tovrask.Bravadon.Game/Testing/EventsTest.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/LeaderboardModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/Armies/ArmyDeckUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ArmyDraftStateUiView.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Events/EventsEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/Events/EventsPopupStateUiView.h"
#include "Tovrask.Bravadon.Views/Events/ZombieApocalypseUiViews.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

class PlayedEventTest : public EventsTest
{
protected:
    Data::EventData& Event() const { return *Player().Events->LimitedTimeModeEvents.front(); }

    void Offer(const std::string& templateId)
    {
        ReachEvents();
        Context().Resetter->EventsUpdater.ForceLimitedTimeEvent(templateId);
        SetStrength(Event().Opponents, 0.01f); // The player wins.
        OpenLimitedTimeEvent();
    }

    // In this event, the player draws cards for an army. New cards cost gems.
    Views::ArmyDraftStateUiView& OfferDraft()
    {
        Offer("lucky_draw");
        PlayUntil("ArmyDraftState");
        return game->WaitFor<Views::ArmyDraftStateUiView>();
    }

    void BuyNewCards()
    {
        game->WaitUntilAtRest();
        game->Tap(game->WaitFor<Views::ReRollUiView>(), "reRollButton");
    }

    // Does not wait until the button accepts taps.
    void TapNewCardsAtOnce() { game->test.Tap(*game->Find<Views::ReRollUiView>()); }

    std::set<std::string> ReadCardsOfDraft()
    {
        game->WaitUntilAtRest();
        std::set<std::string> cards;
        for (const Views::DraftedCardUiView* card : game->FindAll<Views::DraftedCardUiView>())
            cards.insert(card->Id());
        return cards;
    }

    void ExpectArmyFrom(const std::set<std::string>& cards) const
    {
        EXPECT_TRUE(cards.contains(Player().Army->Hero->Id));
        for (const auto& champion : Player().CurrentTournament()->Parameters->CustomArmyCollection->Champions)
            EXPECT_TRUE(cards.contains(champion->Id)) << champion->Id;
    }

    void GoHome()
    {
        while (Screen() != "HomeState")
            game->PressBack();
        game->WaitUntilAtRest();
    }

    // Returns the field of view and the height at which the player sees a certain point of the world.
    std::pair<float, float> DescribeCamera() const
    {
        const Host::Camera& seen = Need(Context().Screen.WorldCamera).WorldCamera();
        return {seen.FieldOfView(), seen.WorldToScreen({2, 0, 0}).point.y};
    }

    // Opens the events screen. Returns the visible texts on the card of the event for a limited time.
    std::set<std::string> ReadCardOfEvent()
    {
        game->Present([](Controllers::Context& context) { return Controllers::NewEventsState(context); });
        game->WaitFor<Views::EventsStateUiView>();
        for (auto* card : game->FindAll<Views::EventBaseCellUiView>())
        {
            std::set<std::string> texts;
            for (const auto* text : card->FindAll<Host::TextComponent>())
                if (text->isVisible() && !text->Text().empty())
                    texts.insert(text->Text());
            if (texts.contains("Limited time"))
                return texts;
        }
        return {};
    }

    // Returns an empty text if no text of the view begins like this.
    static std::string FindText(Host::ISceneObject& view, const std::string& start)
    {
        for (const auto* text : view.FindAll<Host::TextComponent>())
        {
            if (text->Text().starts_with(start))
                return text->Text();
        }
        return "";
    }

    void PlayStep() override
    {
        if (playerLevel && Screen() == "TournamentState" && !Board().Model().BattleStarted)
        {
            FillBoard();
            for (const auto& champion : Player().Army->Champions)
                champion->Level = *playerLevel;
        }
        EventsTest::PlayStep();
    }

    std::string Situation() override { return Format("{0} {1}", Screen(), Event().Completed()); }

    static constexpr int WinningLevel = 50; // With champions of this level, the player wins each battle.
    std::optional<int> playerLevel;         // if set, all champions of the player's army get this level
};

class EveryEventTest : public PlayedEventTest, public testing::WithParamInterface<const char*>
{
};

TEST_P(EveryEventTest, PaysOnceDespiteRestarts)
{
    Offer(GetParam());
    const int tokens = Balance(Currencies().tokensEntry);
    const int reward = Event().AmountOfTokenReward;
    const std::string hero = Player().Army->Hero->Id;
    PlayUntil("TournamentState");
    EXPECT_EQ(
        Player().CurrentTournament()->Parameters->Modifiers.size(), Event().TournamentParameters->Modifiers.size())
        << "The tournament has all modifiers of the event.";

    // The player wins the event. The game restarts once on each screen.
    playerLevel = WinningLevel;
    restartsEverywhere = true;
    PlayUntil([&] { return Screen() == "HomeState" && Player().Events->EventInProgress.empty(); });
    EXPECT_TRUE(Event().Completed());
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + reward);
    EXPECT_EQ(AddUpGoods(ReadStoredEvents(game->Files()), "event-reward")[Currencies().tokensEntry->id], reward)
        << "Analytics also reports the reward once.";

    // The player's own army is back, even if the event has lent another one.
    EXPECT_EQ(Player().ArmyDecksRepository->SelectedId, "main");
    EXPECT_EQ(Player().Army->Hero->Id, hero);

    const auto& popup = OpenLimitedTimeEvent();
    EXPECT_FALSE(popup.property("playButton").value<Views::ButtonComponent*>()->IsActive())
        << "A won event cannot be played again.";
    EXPECT_TRUE(game->Shows("Completed"));
}

INSTANTIATE_TEST_SUITE_P(, EveryEventTest,
    testing::Values("dragon_dice", "banished", "wolf_pack", "lucky_draw", "GiantHunt", "BorrowedArmy"),
    [](const auto& info) { return std::string(info.param); });

TEST_F(PlayedEventTest, ChampionsCanBeMovedInEachEvent)
{
    const auto playOpenEvent = [this]
    {
        PlayUntil("TournamentState");
        ArrangeArmyByHand();
        Logic::ExitEventInProgress(Player(), Context().Application.Tournament.Handler);
        game->Present(Controllers::NewHomeState);
        game->WaitForHome();
    };
    ReachEvents();
    OpenEvent("THE SUNKEN ISLES"); // the dungeon
    playOpenEvent();

    const auto templates =
        Context().Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::EventTemplatesConfig);
    for (const auto& event : templates->TournamentEventTemplates)
    {
        SCOPED_TRACE(event->Id);
        Context().Resetter->EventsUpdater.ForceLimitedTimeEvent(event->Id);
        ASSERT_EQ(Event().EventId, event->Id);
        OpenLimitedTimeEvent();
        playOpenEvent();
    }
}

TEST_F(PlayedEventTest, TheEventsButtonIsLockedForNewPlayers)
{
    auto& button = game->WaitFor<Views::EventsEntryPointUiView>();
    game->Tap(button, "entryButton");
    game->WaitUntil([&] { return !FindText(button, "Unlocks at ").empty(); }, "the explanation");
    game->WaitUntilAtRest();
    EXPECT_EQ(Screen(), "HomeState");

    // The player makes enough progress for events.
    ReachEvents();
    EXPECT_EQ(Logic::GetAllEvents(Player().Events).size(), 3u)
        << "There are a daily event, an event for a limited time, and a dungeon.";
    EXPECT_EQ(Event().State, Data::EventState::Active);
    game->PressBack();
    PlayUntil("HomeState");
    game->Tap(game->WaitFor<Views::EventsEntryPointUiView>(), "entryButton");
    game->WaitFor<Views::EventsStateUiView>();
}

TEST_F(PlayedEventTest, TheDetailsOfAnEventShowItsRuleAndRewards)
{
    Offer("sword_army"); // This event has one rule, and gives a chest and ten tokens.
    std::vector<std::string> amounts;
    for (const auto* reward : game->FindAll<Views::EventsPopupRewardUiView>())
        amounts.push_back(reward->property("rewardAmountText").value<Host::TextComponent*>()->Text());
    EXPECT_EQ(amounts, (std::vector<std::string>{"", "10"})) << "The picture of the chest needs no amount.";
    EXPECT_EQ(game->FindAll<Views::TournamentModifierUiView>().size(), 1u);
    for (const char* text :
        {"BROTHERS IN ARMS", "One class hits harder today. Bring as many of its champions as you can.",
            "Beat all ten opponents to win."})
        EXPECT_TRUE(game->Shows(text)) << text;
}

TEST_F(PlayedEventTest, TheCardOfAnEventShowsItsState)
{
    using Texts = std::set<std::string>;
    const std::pair<Data::EventState, Texts> cases[] = {
        {Data::EventState::Upcoming, {"Limited time", "Starts in 2h 30m", "GIANT HUNT", "Soon"}},
        {Data::EventState::Active, {"Limited time", "Ends in 5h 30m", "GIANT HUNT", "Play"}},
        {Data::EventState::InProgress, {"Limited time", "Ends in 5h 30m", "GIANT HUNT", "Continue"}},
        {Data::EventState::Completed, {"Limited time", "GIANT HUNT", "Completed"}},
    };
    Offer("GiantHunt");
    for (const auto& [state, texts] : cases)
    {
        Event().State = state;
        // The texts leave out the seconds, so they stay the same during the test.
        Event().StartDate = DateTime::UtcNow() + TimeSpan(/*hours=*/2, /*minutes=*/30, /*seconds=*/30);
        Event().EndDate = DateTime::UtcNow() + TimeSpan(/*hours=*/5, /*minutes=*/30, /*seconds=*/30);
        EXPECT_EQ(ReadCardOfEvent(), texts);
    }
}

TEST_F(PlayedEventTest, AnEventThatEndsClosesItsPopup)
{
    ReachEvents();
    const Ref<Data::EventData> today = Player().Events->DailyEvents.front();
    Top().PushState(Controllers::NewEventsPopupState(Context(), {today}));
    game->WaitFor<Views::EventsPopupStateUiView>();
    game->PassTime(TimeSpan::FromDays(1));
    game->WaitUntilGone<Views::EventsPopupStateUiView>();
    EXPECT_EQ(Screen(), "EventsState");
}

TEST_F(PlayedEventTest, AnEventThatEndsLeavesTheShopOpen)
{
    ReachEvents();
    game->Present([](Controllers::Context& context) { return Controllers::NewEventsState(context); });
    game->WaitForScreen("EventsState");
    game->Push([](Controllers::Context& context) { return NewShopChestState(context, {.IsPopup = true}); });
    game->WaitForScreen("ShopChestState");

    // The countdowns of the events pause behind the shop. A new size of the window replaces them with new countdowns,
    // which must also pause.
    game->test.Resize({720, 1500});
    game->PassTime(TimeSpan::FromDays(1)); // The daily event ends.
    game->Pass(1);
    EXPECT_EQ(Screen(), "ShopChestState") << "An event that ends may only close its own popup.";
}

TEST_F(PlayedEventTest, AfterTheEventTheGameWarnsOfLostProgress)
{
    Offer("GiantHunt");
    PlayUntil("TournamentState");
    ExpectWarnings(
        /*ofLeaving=*/"Your progress is saved.", /*ofGivingUp=*/"You can try again as often as you like.");

    game->PassTime(TimeSpan::FromDays(1));
    game->WaitUntil([this] { return Event().HasEventEnded; });
    ExpectWarnings(/*ofLeaving=*/"You'll lose your progress in this tournament.",
        /*ofGivingUp=*/"You'll lose your progress in this tournament.");
    Restart();
    game->WaitForHome();
    EXPECT_FALSE(Player().IsInTournament());
}

TEST_F(PlayedEventTest, LeavingAnEventRestoresTheCameraOfHome)
{
    Offer("banished");
    GoHome();
    const auto cameraBefore = DescribeCamera();

    OpenLimitedTimeEvent();
    PlayUntil("TournamentState");
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
    game->WaitUntilAtRest();
    game->Tap("Leave"); // on the leaderboard
    game->WaitUntilAtRest();
    game->Tap("Leave"); // in the message that asks again
    game->WaitUntilAtRest();

    GoHome();
    EXPECT_EQ(DescribeCamera(), cameraBefore);
}

TEST_F(PlayedEventTest, HomeShowsTheEndOfTheNextEvent)
{
    ReachEvents();
    game->Present(Controllers::NewHomeState);
    GoHome(); // closes everything new that the home screen shows first

    // Only the dungeon can still be played.
    Data::EventsData& events = *Player().Events;
    for (const Ref<Data::EventData>& event : events.DailyEvents)
        event->State = Data::EventState::Completed;
    events.DungeonEvent->EndDate = DateTime::UtcNow() + TimeSpan::FromHours(5 * 24 + 12.5);
    events.ShowEventsNotificationOnHome = true;

    // The vault has a gain to show.
    Player().Vault->NotProcessedCurrenciesData->SoftCurrency->GainedAmount = 2000;
    bool hasVaultShown = false;
    const Subscription ended = Context().CurrencyStatusController->UiView().VaultPanel().OnShowRewardsEnded.Subscribe(
        [&] { hasVaultShown = true; });

    game->Present(Controllers::NewHomeState);
    auto& entry = game->WaitFor<Views::EventsEntryPointUiView>();
    game->WaitUntil([&] { return !FindText(entry, "Ends in").empty(); }, "the end of the event");
    EXPECT_TRUE(hasVaultShown) << "The gain of the vault is shown first.";
    EXPECT_EQ(FindText(entry, "Ends in"), "Ends in 5d 12h");

    // On the next visit, the vault has no gain to show.
    events.ShowEventsNotificationOnHome = true;
    game->Present(Controllers::NewHomeState);
    auto& nextEntry = game->WaitFor<Views::EventsEntryPointUiView>();
    game->WaitUntil([&] { return !FindText(nextEntry, "Ends in").empty(); }, "the end of the event without the vault");
}

TEST_F(PlayedEventTest, AWonEventStillPaysOnTheNextDay)
{
    Offer("GiantHunt");
    const int tokens = Balance(Currencies().tokensEntry);
    const int reward = Event().AmountOfTokenReward;
    PlayUntil("TournamentState");
    playerLevel = WinningLevel;
    PlayUntil("TournamentRewardState"); // The player has won, but has not got the reward yet.

    RestartAfter(TimeSpan::FromDays(1));
    PlayUntil("EventsPopupState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + reward);
    EXPECT_TRUE(Player().NumberOfChestsOpened.Contains("GoldChest")) << "This event also gives a chest.";
}

TEST_F(PlayedEventTest, AnUnfinishedEventEndsWithItsDay)
{
    Offer("GiantHunt");
    PlayUntil("TournamentState");
    EXPECT_TRUE(Player().IsInTournament());

    RestartAfter(TimeSpan::FromDays(1));
    game->WaitForHome();
    EXPECT_FALSE(Player().IsInTournament());
}

TEST_F(PlayedEventTest, ALostEventCanBeTriedAgain)
{
    Offer("duel_of_three");
    SetStrength(Event().Opponents, 100); // The player loses.
    PlayUntil("TournamentState");
    const size_t artifacts = Player().Army->Artifacts.size();
    Logic::AddArtifact(Player().Army->Artifacts, "GiantsBelt", 1); // as if the first try had given this artifact

    PlayUntil("EventsPopupState"); // after the defeat
    EXPECT_EQ(Event().State, Data::EventState::Active);
    PlayUntil("TournamentState");
    EXPECT_EQ(Event().NumberOfTries, 2);
    EXPECT_EQ(Player().Army->Artifacts.size(), artifacts) << "Artifacts of the first try must not help in the second.";
}

TEST_F(PlayedEventTest, TheGameExplainsAnEventBeforeAndOnTheBoard)
{
    Offer("duel_of_three");
    game->Tap("Play");
    game->WaitUntil(
        [&] { return Top().Id() == "TooltipState"; }, "the explanation before the first event of this kind");
    PlayUntil("TournamentState");

    // On the board, the popup of the event only explains the event.
    Board().UiView().OnInfoButtonClicked().Raise();
    auto& popup = game->WaitFor<Views::EventsPopupStateUiView>();
    EXPECT_FALSE(popup.property("playButton").value<Views::ButtonComponent*>()->IsActive());
    game->Tap(popup, "closeButton");
    game->WaitForScreen("TournamentState");
}

TEST_F(PlayedEventTest, ABorrowedArmyCannotBecomeEmpty)
{
    Offer("BorrowedArmy");
    Context().Application.OnboardingContext.UnlockQuestsEntryPoint(); // This also unlocks the formations.
    PlayUntil("TournamentState");
    EXPECT_FALSE(game->Find<Views::ArmyDeckCellUiView>()) << "The player cannot choose an empty formation.";

    const size_t size = Player().Army->Champions.size();
    Player().Army->Champions.Clear(); // Earlier versions allowed players to empty a borrowed army.
    Restart();
    PlayUntil("TournamentState");
    EXPECT_EQ(Player().Army->Champions.size(), size);
}

TEST_F(PlayedEventTest, AfterADefeatOnlyTheWinnerIsVisible)
{
    Offer("BorrowedArmy");
    PlayUntil("TournamentState");
    Player().Army->Hero->HealthRatio = 0; // The player has lost against the first opponent.
    Logic::TournamentContext& tournament = Context().Application.Tournament;
    tournament.Handler.FindNextOpponent(*tournament.ConfigurationProvider.GetCurrentConfig());

    const Logic::LeaderboardModel leaderboard(
        Context().Application, Context().User.CurrentPlayer(), {.RoundNumber = 1, .BattleNumber = 1});
    int winners = 0;
    for (const Data::LeaderboardPlayerData& row : leaderboard.LeaderboardPlayers)
    {
        if (row.Player.IsCurrentPlayer)
            continue;

        const bool isWinner = row.IsPreviousOpponent;
        winners += isWinner;
        EXPECT_EQ(
            row.PlayerState, isWinner ? Data::LeaderboardPlayerState::Alive : Data::LeaderboardPlayerState::Hidden);
    }
    EXPECT_EQ(winners, 1);
}

TEST_F(PlayedEventTest, NewCardsOfADraftCostGems)
{
    auto& draft = OfferDraft();
    const int gems = Balance(Currencies().premiumCurrency);

    // While the first cards fly, all taps on the button for new cards are ignored.
    draft.OnRerollChampionsClicked().Raise();
    while (draft.IsPlayingDraftAnimation())
    {
        TapNewCardsAtOnce();
        game->Pass(0.5);
    }
    TapNewCardsAtOnce(); // The button has only just become ready, so this tap does not count either.
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems);

    // The player buys new cards three times, and taps more often than necessary.
    for (const int price : {5, 10, 20}) // Each draw costs twice as much as the last one.
    {
        const std::string shownPrice = game->Find<Views::ReRollUiView>()->Find<Views::ButtonComponent>()->Text();
        EXPECT_NE(shownPrice.find(Format(" {0} ", price)), std::string::npos)
            << "The button shows " << shownPrice << " instead of " << price << ".";
        BuyNewCards();
        for (int tap = 0; tap < 3; ++tap)
        {
            game->Pass(0.5);
            TapNewCardsAtOnce();
        }
    }
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems - 5 - 10 - 20) << "Each draw is paid once.";
}

TEST_F(PlayedEventTest, PaidCardsOfADraftSurviveARestart)
{
    OfferDraft();
    const int gems = Balance(Currencies().premiumCurrency);
    const std::set<std::string> freeCards = ReadCardsOfDraft();
    BuyNewCards();
    const std::set<std::string> paidCards = ReadCardsOfDraft();
    EXPECT_NE(paidCards, freeCards);

    Kill();
    PlayUntil("EventsPopupState");
    game->Tap("Play");
    game->WaitFor<Views::ArmyDraftStateUiView>();
    EXPECT_EQ(ReadCardsOfDraft(), paidCards);

    BuyNewCards();
    EXPECT_NE(ReadCardsOfDraft(), paidCards);
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems - 5 - 10) << "The second draw costs twice as much.";
}

TEST_F(PlayedEventTest, ADraftKeepsItsCardsUntilABattleIsOver)
{
    OfferDraft();
    BuyNewCards(); // The player must get these cards, not the free ones.
    const std::set<std::string> cards = ReadCardsOfDraft();

    // Killing the game during the draft does not change the cards.
    Kill();
    PlayUntil("TournamentState");
    ExpectArmyFrom(cards);

    // Giving up before the first battle does not change the cards either.
    Controllers::TournamentFinisher(game->Machine(), Context()).ForfeitCurrentTournament();
    PlayUntil("EventsPopupState");
    EXPECT_TRUE(Event().DraftSeed) << "The next draft needs this seed for the same cards.";
    PlayUntil("TournamentState");
    ExpectArmyFrom(cards);

    // After a battle, the next draft has other cards.
    PlayUntil("BattleOverState");
    game->WaitUntilAtRest();
    EXPECT_FALSE(Event().DraftSeed) << "The next draft must choose a new seed.";
}

TEST_F(PlayedEventTest, TheDetailsHaveTheOrderOfTheDraft)
{
    OfferDraft();
    game->WaitUntilAtRest();
    game->Tap(*game->FindAll<Views::DraftedCardUiView>().back());
    game->WaitFor<Views::ChampionDetailsStateUiView>();
    EXPECT_TRUE(std::ranges::count(game->FindAll<Host::TextComponent>(), "9/9", &Host::TextComponent::Text))
        << "The last of the nine champions must be on the last page.";
}

TEST_F(PlayedEventTest, ADraftedHeroCanBeInspected)
{
    auto& heroes = *OfferDraft().property("draftHeroesUiView").value<Views::DraftedCardsUiView*>();
    game->WaitUntilAtRest();
    game->Tap(*heroes.Find<Views::DraftedCardUiView>());
    game->WaitForScreen("HeroDetailsState");
}

TEST_F(PlayedEventTest, AFailedSearchKeepsThePaidDraft)
{
    Offer("lucky_draw");
    Event().Opponents.Clear(); // The game must search for opponents, but there are none.
    game->AllowReports("The backend has no opponents");
    PlayUntil("ArmyDraftState");
    BuyNewCards();
    const std::optional<int> seed = Event().DraftSeed;
    EXPECT_TRUE(seed);

    PlayUntil("NoInternetConnectionState"); // The search has failed.
    EXPECT_EQ(Event().DraftSeed, seed) << "The next draft has the same cards.";
    EXPECT_EQ(Event().DraftRerolls, 1);
}

TEST_F(PlayedEventTest, RestartsChangeNothingInAZombieEvent)
{
    Offer("ZombieApocalypse");
    const int gold = Balance(Currencies().softCurrency);
    const int prestigeBefore = Balance(Currencies().prestigePointsEntry);
    PlayUntil("TournamentState");

    // Until the results, the game restarts once on each screen. The gold is still paid only once.
    restartsEverywhere = true;
    PlayUntil("ZombieApocalypseResultsState");
    restartsEverywhere = false;
    const Data::StatisticsData& best = *Player().Statistics;
    EXPECT_GT(best.ZombieSurvivalMostKilledZombies, 0);
    EXPECT_EQ(Balance(Currencies().softCurrency),
        gold + 2 * best.ZombieSurvivalMostKilledZombies + best.ZombieSurvivalBestTimeInSeconds)
        << "Each zombie gives two gold, and each second one gold.";
    EXPECT_TRUE(game->Shows(std::to_string(Balance(Currencies().softCurrency) - gold))) << "The results show the gold.";
    EXPECT_TRUE(game->Shows(std::to_string(best.ZombieSurvivalMostKilledZombies)))
        << "The results show the number of killed zombies.";

    // The game is killed on each of the last screens. The prestige is still paid only once, and the music goes on.
    const int prestige = Player().Events->UnpaidPrestige.value();
    EXPECT_GE(prestige, 5) << "the lowest reward";
    for (const char* screen : {"ZombieApocalypseResultsState", "TournamentRewardState", "RewardTrackState"})
    {
        PlayUntil(screen);
        EXPECT_TRUE(Context().MusicController.IsPlaying()) << screen;
        Kill();
    }
    PlayUntil("HomeState");
    EXPECT_TRUE(Event().Completed());
    EXPECT_FALSE(Player().IsInTournament());
    EXPECT_EQ(Balance(Currencies().prestigePointsEntry), prestigeBefore + prestige);
}

TEST_F(PlayedEventTest, AZombieBattleShowsItsTimeAndTheRecord)
{
    Offer("ZombieApocalypse");
    Player().Statistics->ZombieSurvivalBestTimeInSeconds = 59 * 60 + 58;
    PlayUntil("BattleState");
    EXPECT_TRUE(game->Shows("59:58")) << "the record";
    game->WaitUntil([this] { return game->Shows("00:05"); }, "five seconds on the clock of the battle");
}

TEST_F(PlayedEventTest, ZombiesCountAsPlayedAndKeepABetterRecord)
{
    constexpr int BestTime = 3600; // longer than any real battle

    Offer("ZombieApocalypse");
    const int playedBefore = Player().NumberOfTournamentsPlayed();
    PlayUntil("TournamentState");
    Player().Statistics->ZombieSurvivalBestTimeInSeconds = BestTime;
    PlayUntil("ZombieApocalypseResultsState");
    const auto& results = game->WaitFor<Views::ZombieApocalypseResultsStateUiView>();
    EXPECT_FALSE(results.property("isNewTimeRecord").toBool());
    EXPECT_TRUE(results.property("isNewZombieDefeatedRecord").toBool()) << "These are the first zombies.";
    PlayUntil("HomeState");
    EXPECT_EQ(Player().NumberOfTournamentsPlayed(), playedBefore + 1)
        << "Each tournament without a forfeit counts as played.";
    EXPECT_EQ(Player().Statistics->ZombieSurvivalBestTimeInSeconds, BestTime);
    EXPECT_TRUE(ReadCardOfEvent().contains("Your best: 1h 0m")) << "The record is one hour.";
}

TEST(ZombieRewards, CountWholeSecondsUpToTheCap)
{
    // Each zombie gives 3 gold and each second 2 gold, up to the cap. The cap also gives 20 prestige, and a smaller
    // amount gives its share of them.
    const std::tuple<const char*, int, double, int, int, int> cases[] = {
        {"fractions of a second do not count", 10, 5.9, 100, 10 * 3 + 5 * 2, 8},
        {"fractions of a prestige point are rounded up", 10, 6, 100, 10 * 3 + 6 * 2, 9},
        {"a result of 0 still gives the lowest prestige", 0, 0, 100, 0, 5},
        {"the cap gives all prestige", 100, 0, 100, 100, 20},
        {"a cap of 0 causes no division by zero", 10, 5, 0, 0, 5},
    };
    for (const auto& [name, zombies, seconds, cap, amount, prestige] : cases)
    {
        BackendConfigs::ZombiesApocalypseGameModeConfig config;
        config.RewardPerZombie = 3;
        config.RewardPerSecond = 2;
        config.MaxRewardCap = cap;
        const Logic::ZombieApocalypseRun run{TimeSpan::FromSeconds(seconds), zombies};
        EXPECT_EQ(Logic::GetZombieRewardAmount(config, run), amount) << name;
        EXPECT_EQ(Logic::GetZombiePrestigeReward(config, run), prestige) << name;
    }
}

}

}
