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
        SetStrength(Event().Opponents, 0.01f);
        Top().PushState(Controllers::NewEventsPopupState(Context(), {Player().Events->LimitedTimeModeEvents.front()}));
        game->WaitFor<Views::EventsPopupStateUiView>();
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

    std::optional<int> playerLevel; // if set, all champions of the player's army get this level
};

class EveryEventTest : public PlayedEventTest, public testing::WithParamInterface<const char*>
{
};

TEST_P(EveryEventTest, IsWonAndPaysOnceWhereverTheGameIsClosed)
{
    Offer(GetParam());
    const int tokens = Balance(Currencies().tokensEntry);
    const std::string hero = Player().Army->Hero->Id;
    PlayUntil("TournamentState");
    EXPECT_EQ(
        Player().CurrentTournament()->Parameters->Modifiers.size(), Event().TournamentParameters->Modifiers.size());

    playerLevel = 50;
    restartsEverywhere = true;
    PlayUntil([&] { return Screen() == "HomeState" && Player().Events->EventInProgress.empty(); });
    EXPECT_TRUE(Event().Completed());
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + Event().AmountOfTokenReward);
    EXPECT_EQ(AddUpGoods(ReadStoredEvents(game->Files()), "event-reward")[Currencies().tokensEntry->id],
        Event().AmountOfTokenReward);
    EXPECT_EQ(Player().ArmyDecksRepository->SelectedId, "main");
    EXPECT_EQ(Player().Army->Hero->Id, hero);
}

INSTANTIATE_TEST_SUITE_P(, EveryEventTest,
    testing::Values("dragon_dice", "banished", "wolf_pack", "lucky_draw", "GiantHunt", "BorrowedArmy"),
    [](const auto& info) { return std::string(info.param); });

TEST_F(PlayedEventTest, OnTheBoardOfEachEventFingersMoveTheArmy)
{
    std::vector<std::string> ids;
    for (const auto& event : Context()
                                 .Application.Configurations.Get(&BackendConfigs::CdnItemConfigs::EventTemplatesConfig)
                                 ->TournamentEventTemplates)
        ids.push_back(event->Id);
    for (const std::string& id : ids)
    {
        SCOPED_TRACE(id);
        StartAgain({});
        game->WaitForHome();
        Offer(id);
        PlayUntil("TournamentState");
        ArrangeArmyByHand();
    }
}

TEST_F(PlayedEventTest, TheButtonIsLockedUntilTheFirstEventIsReached)
{
    game->Tap(game->WaitFor<Views::EventsEntryPointUiView>(), "entryButton");
    game->WaitUntilAtRest();
    EXPECT_EQ(Screen(), "HomeState");

    ReachEvents();
    EXPECT_EQ(Logic::GetAllEvents(Player().Events).size(), 3u);
    EXPECT_EQ(Event().State, Data::EventState::Active);
    game->PressBack();
    PlayUntil("HomeState");
    game->Tap(game->WaitFor<Views::EventsEntryPointUiView>(), "entryButton");
    game->WaitFor<Views::EventsStateUiView>();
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
    game->test.Resize({720, 1500}); // The cards behind the shop are set up again, with new countdowns.
    game->PassTime(TimeSpan::FromDays(1));
    game->Pass(1);
    EXPECT_EQ(Screen(), "ShopChestState");
}

TEST_F(PlayedEventTest, WhoeverLeavesAfterAnEventsEndIsToldThatItsTournamentIsLost)
{
    Offer("GiantHunt");
    PlayUntil("TournamentState");
    ExpectWarnings("Your progress is saved.", "You can try again as often as you like.");

    game->PassTime(TimeSpan::FromDays(1));
    game->WaitUntil([this] { return Event().HasEventEnded; });
    ExpectWarnings("You lose the progress of this tournament.", "You lose the progress of this tournament.");
    Restart();
    game->WaitForHome();
    EXPECT_FALSE(Player().IsInTournament());
}

TEST_F(PlayedEventTest, HomeLooksAsBeforeAfterAnEventWasLeft)
{
    const auto camera = [this]
    {
        const Host::Camera& seen = Need(Context().Screen.WorldCamera).WorldCamera();
        return std::pair(seen.FieldOfView(), seen.WorldToScreen({2, 0, 0}).point.y);
    };
    const auto goHome = [this]
    {
        while (Screen() != "HomeState")
            game->PressBack();
        game->WaitUntilAtRest();
    };
    Offer("banished");
    goHome();
    const auto before = camera();

    Top().PushState(Controllers::NewEventsPopupState(Context(), {Player().Events->LimitedTimeModeEvents.front()}));
    PlayUntil("TournamentState");
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
    game->WaitUntilAtRest();
    game->Tap("Leave");
    game->WaitUntilAtRest();
    game->Tap("Leave");
    game->WaitUntilAtRest();
    goHome();
    EXPECT_EQ(camera(), before);
}

TEST_F(PlayedEventTest, HomeTellsWhenTheNextEventEndsOnceTheVaultHasShownItsGain)
{
    ReachEvents();
    game->Present(Controllers::NewHomeState);
    while (Screen() != "HomeState")
        game->PressBack();
    game->WaitUntilAtRest(); // Waits until the home screen has shown everything new.
    Data::EventsData& events = *Player().Events;
    for (const Ref<Data::EventData>& event : events.DailyEvents)
        event->State = Data::EventState::Completed;
    events.DungeonEvent->EndDate = DateTime::UtcNow() + TimeSpan::FromHours(5 * 24 + 12.5);
    events.ShowEventsNotificationOnHome = true;
    Player().Vault->NotProcessedCurrenciesData->SoftCurrency->GainedAmount = 2000;
    bool hasVaultShown = false;
    const Subscription ended = Context().CurrencyStatusController->UiView().VaultPanel().OnShowRewardsEnded.Subscribe(
        [&] { hasVaultShown = true; });

    game->Present(Controllers::NewHomeState);
    auto& entry = game->WaitFor<Views::EventsEntryPointUiView>();
    std::string words;
    game->WaitUntil(
        [&]
        {
            for (const auto* text : entry.FindAll<Host::TextComponent>())
                if (text->Text().starts_with("Ends in"))
                    words = text->Text();
            return !words.empty();
        });
    EXPECT_TRUE(hasVaultShown);
    EXPECT_EQ(words, "Ends in 5d 12h");
}

TEST_F(PlayedEventTest, AWonEventStillPaysOnTheNextDay)
{
    Offer("GiantHunt");
    const int tokens = Balance(Currencies().tokensEntry) + Event().AmountOfTokenReward;
    PlayUntil("TournamentState");
    playerLevel = 50;
    PlayUntil("TournamentRewardState");

    Host::Testing::MemoryFiles files = game->Close();
    PlayedGame::PassTime(files, TimeSpan::FromDays(1));
    StartAgain(std::move(files));
    PlayUntil("EventsPopupState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens);
    EXPECT_TRUE(Player().NumberOfChestsOpened.Contains("GoldChest"));
}

TEST_F(PlayedEventTest, AnEventThatWasLeftOnTheWayEndsWithItsDay)
{
    Offer("GiantHunt");
    PlayUntil("TournamentState");
    Host::Testing::MemoryFiles files = game->Close();
    PlayedGame::PassTime(files, TimeSpan::FromDays(1));
    StartAgain(std::move(files));
    game->WaitForHome();
    EXPECT_FALSE(Player().IsInTournament());
}

TEST_F(PlayedEventTest, ALostEventExplainsItselfOnTheBoardAndCanBeTriedAgain)
{
    Offer("duel_of_three");
    SetStrength(Event().Opponents, 100);
    game->Tap("Play");
    game->WaitUntil([&] { return Top().Id() == "TooltipState"; }, "the first press to explain");
    PlayUntil("TournamentState");
    const size_t artifacts = Player().Army->Artifacts.size();

    Board().UiView().OnInfoButtonClicked().Raise();
    auto& popup = game->WaitFor<Views::EventsPopupStateUiView>();
    EXPECT_FALSE(popup.property("playButton").value<Views::ButtonComponent*>()->IsActive());
    game->Tap(popup, "closeButton");

    PlayUntil("EventsPopupState");
    EXPECT_EQ(Event().State, Data::EventState::Active);
    PlayUntil("TournamentState");
    EXPECT_EQ(Event().NumberOfTries, 2);
    EXPECT_EQ(Player().Army->Artifacts.size(), artifacts) << "Artifacts of the first try must not help in the second.";
}

TEST_F(PlayedEventTest, ABorrowedArmyCannotBeExchangedForAnEmptyFormation)
{
    Offer("BorrowedArmy");
    Context().Application.OnboardingContext.UnlockQuestsEntryPoint(); // This also unlocks the formations.
    PlayUntil("TournamentState");
    EXPECT_FALSE(game->Find<Views::ArmyDeckCellUiView>());

    const size_t size = Player().Army->Champions.size();
    Player().Army->Champions.Clear(); // Earlier versions allowed players to empty a borrowed army.
    Restart();
    PlayUntil("TournamentState");
    EXPECT_EQ(Player().Army->Champions.size(), size);
}

TEST_F(PlayedEventTest, WhoeverLosesWithABorrowedArmyStillSeesWhoHasWon)
{
    Offer("BorrowedArmy");
    PlayUntil("TournamentState");
    Player().Army->Hero->HealthRatio = 0;
    Logic::TournamentContext& tournament = Context().Application.Tournament;
    tournament.Handler.FindNextOpponent(*tournament.ConfigurationProvider.GetCurrentConfig());
    const Logic::LeaderboardModel leaderboard(
        Context().Application, Context().User.CurrentPlayer(), {.RoundNumber = 1, .BattleNumber = 1});
    for (const Data::LeaderboardPlayerData& row : leaderboard.LeaderboardPlayers)
        if (!row.Player.IsCurrentPlayer)
            EXPECT_EQ(row.PlayerState,
                row.IsPreviousOpponent ? Data::LeaderboardPlayerState::Alive : Data::LeaderboardPlayerState::Hidden);
}

TEST_F(PlayedEventTest, TheDraftIsRolledAgainForGemsAndLendsItsArmy)
{
    Offer("lucky_draw");
    PlayUntil("ArmyDraftState");
    auto& draft = game->WaitFor<Views::ArmyDraftStateUiView>();
    const int gems = Balance(Currencies().premiumCurrency);
    draft.OnRerollChampionsClicked().Raise();
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems) << "A tap is ignored while the cards fly.";
    for (bool areFlying = true; areFlying;)
    {
        areFlying = draft.IsPlayingDraftAnimation();
        game->test.Tap(*game->Find<Views::ReRollUiView>());
        game->Pass(0.5);
    }
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems)
        << "Further taps are also ignored until the cards have landed.";

    for (int roll = 0; roll < 2; ++roll)
    {
        game->WaitUntilAtRest();
        game->Tap(game->WaitFor<Views::ReRollUiView>(), "reRollButton");
        for (int tap = 0; tap < 3; ++tap)
        {
            game->Pass(0.5);
            game->test.Tap(*game->Find<Views::ReRollUiView>());
        }
    }
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems - 5 - 10)
        << "Each new draw is paid once, however often the player taps.";

    const auto readCards = [this]
    {
        game->WaitUntilAtRest();
        std::set<std::string> cards;
        for (const Views::DraftedCardUiView* card : game->FindAll<Views::DraftedCardUiView>())
            cards.insert(card->Id());
        return cards;
    };
    const std::set<std::string> shown = readCards();
    Kill();
    PlayUntil("EventsPopupState");
    game->Tap("Play");
    game->WaitFor<Views::ArmyDraftStateUiView>();
    EXPECT_EQ(readCards(), shown);
    game->Tap(game->WaitFor<Views::ReRollUiView>(), "reRollButton");
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems - 5 - 10 - 20);
    const std::set<std::string> last = readCards();
    EXPECT_NE(last, shown);

    Kill();
    for (const char* moment : {"the first time", "after leaving the board"})
    {
        PlayUntil("TournamentState");
        EXPECT_TRUE(last.contains(Player().Army->Hero->Id)) << moment;
        for (const auto& champion : Player().CurrentTournament()->Parameters->CustomArmyCollection->Champions)
            EXPECT_TRUE(last.contains(champion->Id)) << moment;
        Controllers::TournamentFinisher(game->Machine(), Context()).ForfeitCurrentTournament();
        PlayUntil("EventsPopupState");
    }
    PlayUntil("BattleOverState");
    game->WaitUntilAtRest();
    EXPECT_FALSE(Event().DraftSeed) << "The next draft must have other cards.";
}

TEST_F(PlayedEventTest, TheCardsOfADraftArePagedInTheirOrder)
{
    Offer("lucky_draw");
    PlayUntil("ArmyDraftState");
    game->WaitUntilAtRest();
    game->Tap(*game->FindAll<Views::DraftedCardUiView>().back());
    game->WaitFor<Views::ChampionDetailsStateUiView>();
    EXPECT_TRUE(std::ranges::count(game->FindAll<Host::TextComponent>(), "9/9", &Host::TextComponent::Text));
}

TEST_F(PlayedEventTest, ADraftThatWasPaidForOutlivesASearchThatFails)
{
    Offer("lucky_draw");
    Event().Opponents.Clear();
    game->AllowReports("The backend has no opponents");
    PlayUntil("ArmyDraftState");
    game->WaitUntilAtRest();
    game->Tap(game->WaitFor<Views::ReRollUiView>(), "reRollButton");
    const std::optional<int> seed = Event().DraftSeed;

    PlayUntil("NoInternetConnectionState");
    EXPECT_TRUE(seed);
    EXPECT_EQ(Event().DraftSeed, seed);
    EXPECT_EQ(Event().DraftRerolls, 1);
}

TEST_F(PlayedEventTest, TheHordePaysByTimeAndZombiesAndKeepsTheBest)
{
    Offer("ZombieApocalypse");
    const int gold = Balance(Currencies().softCurrency);
    PlayUntil("TournamentState");
    restartsEverywhere = true;
    PlayUntil("ZombieApocalypseResultsState");
    restartsEverywhere = false;

    const Data::StatisticsData& best = *Player().Statistics;
    EXPECT_GT(best.ZombieSurvivalMostKilledZombies, 0);
    EXPECT_EQ(Balance(Currencies().softCurrency),
        gold + 2 * best.ZombieSurvivalMostKilledZombies + best.ZombieSurvivalBestTimeInSeconds);
    const int prestige = Player().Events->UnpaidPrestige.value();
    EXPECT_GE(prestige, 5);
    for (const char* screen : {"ZombieApocalypseResultsState", "TournamentRewardState", "RewardTrackState"})
    {
        PlayUntil(screen);
        EXPECT_TRUE(Context().MusicController.IsPlaying()) << screen;
        Kill();
    }
    PlayUntil("HomeState");
    EXPECT_TRUE(Event().Completed());
    EXPECT_FALSE(Player().IsInTournament());
    EXPECT_EQ(Balance(Currencies().prestigePointsEntry), PrestigeForAllKinds + prestige);
}

TEST_F(PlayedEventTest, AHordeCountsAsPlayedOnceItsResultsWereShown)
{
    Offer("ZombieApocalypse");
    PlayUntil("TournamentState");
    const int played = Player().NumberOfTournamentsPlayed();
    Player().Statistics->ZombieSurvivalBestTimeInSeconds = 3600;
    PlayUntil("ZombieApocalypseResultsState");
    PlayUntil("HomeState");
    EXPECT_EQ(Player().NumberOfTournamentsPlayed(), played);
    EXPECT_EQ(Player().Statistics->ZombieSurvivalBestTimeInSeconds, 3600) << "The old record was better.";
}

TEST(ZombieRewards, CountWholeSecondsUpToTheCap)
{
    const std::tuple<const char*, int, double, int, int, int> cases[] = {
        {"fractions of a second do not count", 40, 95.7, 500, 310, 13},
        {"a result of 0 still gives the lowest prestige", 0, 0, 500, 0, 5},
        {"the cap gives all prestige", 400, 10, 500, 500, 20},
        {"a cap of 0 causes no division by zero", 40, 95, 0, 0, 5},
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
