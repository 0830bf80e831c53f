#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/EventsTest.h"
#include "Tovrask.Bravadon.Game/Testing/PressInMenu.h"
#include "Tovrask.Bravadon.Localization/TmpExtensions.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonMapRules.h"
#include "Tovrask.Bravadon.Logic/Events/EventRules.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/TokenShop/TokenCycle.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"
#include "Tovrask.Bravadon.Views/DeveloperMenus/LazyAssetComponent.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonPopupUiViews.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonStateUiView.h"
#include "Tovrask.Bravadon.Views/Events/EventResultUiViews.h"
#include "Tovrask.Bravadon.Views/Events/EventsEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/Events/EventsPopupStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentHeaderUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Data::DungeonNodeState;

class DungeonTest : public EventsTest
{
protected:
    DungeonTest() { ReachEvents(); }

    Data::DungeonEventData& Dungeon() const { return *Player().Events->DungeonEvent; }

    void Enter()
    {
        OpenEvent("THE SUNKEN ISLES");
        game->Tap(game->WaitFor<Views::EventsPopupStateUiView>(), "playButton");
    }

    void SetStrengthOfAll(float factor) const
    {
        for (const auto& block : Dungeon().Map->Blocks)
            for (const auto& node : block->Nodes)
                SetStrength(node->Opponents, factor);
    }

    // Does not play a battle, but stores the data that a battle on the next island leaves behind.
    void FightOnNextIsland(DungeonNodeState result)
    {
        game->WaitFor<Views::DungeonStateUiView>();
        const Ref<Data::DungeonBlockData> block = Logic::GetCurrentBlockData(*Dungeon().Map);
        const auto move = New<Data::DungeonMoveData>();
        move->BlockIdTo = block->BlockId;
        move->NodeIdFrom = Logic::GetCurrentNodeData(*block)->Id;
        move->NodeIdTo = (*std::ranges::find(block->Nodes, DungeonNodeState::Potential,
                              [](const auto& node) { return node->NodeState; }))
                             ->Id;
        move->State = result;
        move->AreRewardsPending = result == DungeonNodeState::Won;
        Dungeon().LastDungeonMoveData = move;
    }

    void ComeBackFromNextIsland(DungeonNodeState result)
    {
        FightOnNextIsland(result);
        game->Present(Controllers::NewDungeonState);
        PlayUntil([&] { return !Dungeon().LastDungeonMoveData && Screen() != "HubRewardState"; });
    }

    // The player looks at the offer of new energy, lets the device sleep, and then taps the offer at once.
    void BuyEnergyAfter(TimeSpan sleep)
    {
        while (Dungeon().CurrentEnergyValue > 0)
            Logic::SpendEnergy(Dungeon());
        Enter();
        auto& energyOffer = game->WaitFor<Views::RestoreEventEnergyPopupStateUiView>();
        game->WaitUntilAtRest();
        const QPoint buy = game->WaitForPoint(*energyOffer.property("purchaseEnergyButton").value<QQuickItem*>());
        game->PassTime(sleep);
        game->test.Press(buy);
        game->test.Release(buy);
    }

    int Fought() const { return static_cast<int>(Logic::GetPassedNodeList(*Dungeon().Map).size()); }

    // The game is restarted once on each screen, again when only the last island is left, and again after the end of
    // the dungeon.
    std::string Situation() override
    {
        const Ref<Data::DungeonEventData> dungeon = Player().Events->DungeonEvent;
        return Format("{0} {1} {2}", Screen(), Fought() < 8 ? 0 : 8, dungeon->Completed());
    }
};

TEST_F(DungeonTest, AWonDungeonPaysOnceWhereverTheGameIsClosed)
{
    SetStrengthOfAll(0.01f);
    const int energy = Dungeon().CurrentEnergyValue;
    const int tokens = Balance(Currencies().tokensEntry);
    Enter();
    restartsEverywhere = true;
    PlayUntil("EventTokenRewardState");
    EXPECT_FALSE(Dungeon().Artifacts.empty());
    Restart();
    restartsEverywhere = false;
    PlayUntil("HomeState");

    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + (5 + 15) + (5 + 15) + 5 + 60)
        << "the tokens on the left path";
    EXPECT_GT(Balance(Currencies().prestigePointsEntry), PrestigeForAllKinds);
    EXPECT_TRUE(Player().Events->EventInProgress.empty());
    EXPECT_TRUE(Dungeon().IsNewDungeon) << "The next dungeon is ready.";
    EXPECT_EQ(Dungeon().CurrentEnergyValue, energy - 1);
}

TEST_F(DungeonTest, AnIslandStillPaysOnceWhenTheGameIsStartedAfterTheWeek)
{
    Logic::EnterTokenCycle(Player(), Context().Application);
    Enter();
    FightOnNextIsland(DungeonNodeState::Won);
    const std::string dungeon = Dungeon().Guid;
    const int tokens = Balance(Currencies().tokensEntry);
    Host::Testing::MemoryFiles files = game->Close();
    PlayedGame::PassTime(files, LocalServer::Testing::UntilNextWeek());
    StartAgain(std::move(files));
    PlayUntil("RewardGridState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + 5);

    Kill();
    PlayUntil([this] { return !Logic::HasCurrentTokenExpired(Player(), Context().Application); });
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + 5) << "The tokens of the new week do not expire.";
    EXPECT_NE(Dungeon().Guid, dungeon);
    EXPECT_TRUE(Player().Events->EventInProgress.empty());
}

TEST_F(DungeonTest, WhatTheDevelopersMenuWinsCountsAsWon)
{
    Enter();
    PlayUntil("TournamentState");
    Views::LazyAssetComponent::Enabled = true; // The next run has menus for developers.
    const Finally reset([] { Views::LazyAssetComponent::Enabled = false; });
    Restart();
    PlayUntil("TournamentState");
    Need(game->Machine().CurrentState())
        .PushState(std::make_shared<Controllers::DeveloperMenuStateController>(Context()));
    game->WaitFor<Views::DeveloperMenuStateUiView>();
    PressInMenu("TournamentStateMenu", "Win");
    PlayUntil([&] { return !Dungeon().LastDungeonMoveData; });
    EXPECT_EQ(Logic::GetDungeonTournamentResults(*Dungeon().Map).NumberOfWins, 1);
    EXPECT_EQ(Player().Army->Hero->HealthRatio, 1);
}

TEST_F(DungeonTest, AnalyticsHearOfOneThatHasEndedWhileTheGameWasClosed)
{
    Host::Testing::MemoryFiles files = game->Close();
    PlayedGame::PassTime(files, TimeSpan::FromDays(60));
    StartAgain(std::move(files));
    game->WaitForHome();
    std::string told;
    for (const auto& [name, content] : game->Files().files)
        told += name.find("nalytics") != std::string::npos ? content : "";
    EXPECT_NE(told.find(R"("gid":"event-info","eid":"adventures-expired")"), std::string::npos);
}

TEST_F(DungeonTest, TheTokenShopIsNearAndLeadsBackToTheMap)
{
    Player().TokenShopData->WasNewTokenPopupShown = true;
    Enter();
    game->WaitFor<Views::DungeonStateUiView>();
    game->WaitUntilAtRest();
    if (const char* folder = std::getenv("PICTURES"))
        game->test.stage.SavePicture(QString(folder) + "/dungeon.png");
    game->Tap(game->WaitFor<Views::DungeonTokenShopEntryUiView>(), "dungeonTokenShopButton");
    game->WaitUntilAtRest();
    EXPECT_EQ(Screen(), "TokenShopState");
    EXPECT_EQ(std::ranges::count(game->FindAll<Host::TextComponent>(), "Events", &Host::TextComponent::Text), 0)
        << "The tab would lead away from the map without leaving the dungeon.";
    game->PressBack();
    game->WaitUntilAtRest();
    EXPECT_EQ(Screen(), "DungeonState");
}

TEST_F(DungeonTest, ALostBattleCostsHealthOnceAndMovesOn)
{
    SetStrengthOfAll(100);
    Enter();
    restartsEverywhere = true;
    PlayUntil([&] { return Fought() == 1 && !Dungeon().LastDungeonMoveData; });
    Restart();
    game->WaitFor<Views::DungeonStateUiView>();

    const Data::DungeonBlockData& shore = *Dungeon().Map->Blocks[0];
    EXPECT_FLOAT_EQ(Dungeon().HeroHealthRatio, 0.8f);
    EXPECT_EQ(shore.Nodes[0]->NodeState, DungeonNodeState::Lost);
    EXPECT_EQ(shore.Nodes[1]->NodeState, DungeonNodeState::Potential);

    // A player who leaves the dungeon comes back without paying energy again.
    const int energy = Dungeon().CurrentEnergyValue;
    game->PressBack();
    restartsEverywhere = false;
    PlayUntil("HomeState");
    game->Tap(game->WaitFor<Views::EventsEntryPointUiView>(), "entryButton");
    Enter();
    game->WaitFor<Views::DungeonStateUiView>();
    EXPECT_EQ(Dungeon().CurrentEnergyValue, energy);
    EXPECT_EQ(Fought(), 1);
}

TEST_F(DungeonTest, FiveFifthsKillAndARevivalCostsGemsUntilNoneIsLeft)
{
    for (const auto& block : Dungeon().Map->Blocks)
        for (const auto& node : block->Nodes)
            node->NodeDamage = 0.2f;
    Dungeon().MaxNumberOfRevives = 1;
    Enter();
    for (int defeat = 0; defeat < 5; ++defeat)
        ComeBackFromNextIsland(DungeonNodeState::Lost);

    game->WaitFor<Views::RevivePopupStateUiView>();
    Restart();
    const int gems = (game->WaitFor<Views::RevivePopupStateUiView>(), Balance(Currencies().premiumCurrency));
    game->Tap(game->WaitFor<Views::RevivePopupStateUiView>(), "reviveButton");
    game->WaitUntilGone<Views::RevivePopupStateUiView>();
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems - 40);
    EXPECT_FLOAT_EQ(Dungeon().HeroHealthRatio, 0.5f);

    for (int defeat = 0; defeat < 3; ++defeat)
        ComeBackFromNextIsland(DungeonNodeState::Lost);

    game->WaitFor<Views::EventGameOverStateUiView>();
    Restart();
    for (const char* screen : {"TournamentRewardState", "RewardTrackState"})
    {
        PlayUntil(screen);
        Restart();
    }
    PlayUntil("HomeState");
    EXPECT_EQ(Balance(Currencies().prestigePointsEntry), PrestigeForAllKinds + 8) << "one point for each defeat";
    Restart();
    game->WaitForHome();
}

TEST_F(DungeonTest, NobodyIsTooManyWhenTheArmyMayGrowAndIsCompleteAlready)
{
    const int limit = Dungeon().Map->Blocks[0]->Nodes[0]->ArmySizeLimit;
    ASSERT_EQ(Player().Army->Champions.size(), static_cast<size_t>(limit));
    Dungeon().LastCachedArmySize = limit - 1;
    Enter();
    PlayUntil("TournamentState");
    const auto isShown = [&](int shown)
    {
        return std::ranges::count(
            game->FindAll<Host::TextComponent>(), Format("{0}/{1}", limit, shown), &Host::TextComponent::Text);
    };
    EXPECT_FALSE(isShown(limit - 1));
    EXPECT_TRUE(isShown(limit));
}

TEST_F(DungeonTest, TheDragonIsFoughtUntilItIsBeaten)
{
    Enter();
    Dungeon().HeroHealthRatio = 0.85f; // The islands on the way heal this damage.
    for (int island = 0; island < 8; ++island)
        ComeBackFromNextIsland(DungeonNodeState::Won);

    ComeBackFromNextIsland(DungeonNodeState::Lost);
    EXPECT_FLOAT_EQ(Dungeon().HeroHealthRatio, 0.5f);
    EXPECT_EQ(Dungeon().Map->Blocks.back()->Nodes.back()->NodeState, DungeonNodeState::Potential);

    ComeBackFromNextIsland(DungeonNodeState::Lost);
    game->WaitFor<Views::RevivePopupStateUiView>();
    game->PressBack();
    game->WaitFor<Views::EventGameOverStateUiView>();
    EXPECT_TRUE(Dungeon().Completed());
}

TEST_F(DungeonTest, WithoutEnergyThePlayerMayBuyOneAndSetsSail)
{
    while (Dungeon().CurrentEnergyValue > 0)
        Logic::SpendEnergy(Dungeon());
    const int gems = Balance(Currencies().premiumCurrency);
    // The price is null if its currency does not exist in this version of the game.
    const auto price = std::exchange(Dungeon().RestoreEnergyPrice, nullptr);
    Enter();
    game->Tap(game->WaitFor<Views::RestoreEventEnergyPopupStateUiView>(), "closeButton");
    game->WaitUntilGone<Views::RestoreEventEnergyPopupStateUiView>();
    EXPECT_TRUE(Player().Events->EventInProgress.empty());
    Dungeon().RestoreEnergyPrice = price;

    game->Tap(game->WaitFor<Views::EventsPopupStateUiView>(), "playButton");
    game->Tap(game->WaitFor<Views::RestoreEventEnergyPopupStateUiView>(), "purchaseEnergyButton");
    game->WaitFor<Views::DungeonStateUiView>();
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems - 20);
    EXPECT_EQ(Dungeon().CurrentEnergyValue, 0);
}

TEST_F(DungeonTest, GoesOnAfterAnUpdateHasRemovedWhatItNames)
{
    SetStrengthOfAll(0.01f);
    Enter();
    game->WaitFor<Views::DungeonStateUiView>();
    const Data::DungeonBlockData& shore = *Dungeon().Map->Blocks[0];
    const Data::ArmyData& army = *shore.Nodes[0]->Opponents[0]->Battles[0]->Army;
    shore.Nodes[0]->IslandId = shore.Decorations[0]->Id = army.Hero->Id = army.Champions[0]->Id = "Gone";
    shore.Nodes[0]->DungeonNodeRewards->CurrencyId = "Gone";
    Restart();
    PlayUntil([this] { return Fought() == 1 && Screen() == "BattleState"; });
}

TEST_F(DungeonTest, ItsOpponentsHaveNamesInTheLanguageOfTheReader)
{
    Restart();
    game->WaitForHome();
    Localizer::Instance().ChangeLanguage("ja"); // The dungeon was made in English.
    for (const auto& node : Dungeon().Map->Blocks[0]->Nodes)
    {
        const Data::TournamentOpponentData& opponent = *node->Opponents[0];
        const auto* hero = Context().Application.Catalogs.HeroesCatalog->GetEntry(opponent.Battles[0]->Army->Hero->Id);
        EXPECT_EQ(Logic::GetNameWithFlag(
                      Context().Application, Player(), *opponent.User, Localization::TmpStyle::SpriteFlagBig),
            Localizer::Instance().GetText(hero->heroNameKey));
    }
    Localizer::Instance().ChangeLanguage("en");
}

TEST_F(DungeonTest, AKilledGameOrAForfeitCannotUndoADefeat)
{
    Enter();
    PlayUntil("TournamentState");
    Kill();
    PlayUntil("TournamentState");
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
    game->Tap("Leave");
    game->WaitFor<Views::DungeonStateUiView>();
    Kill();
    game->WaitFor<Views::DungeonStateUiView>();
    EXPECT_FLOAT_EQ(Dungeon().HeroHealthRatio, 0.8f);
    EXPECT_EQ(Fought(), 1);
}

TEST_F(DungeonTest, AKilledGameKeepsTheArtifactThatWasChosen)
{
    SetStrengthOfAll(0.01f);
    Enter();
    PlayUntil([this] { return !Player().Army->Artifacts.empty(); });
    Kill();
    PlayUntil("TournamentState");
    EXPECT_EQ(Player().Army->Artifacts.size(), 1u);

    Player().Army->Artifacts.Clear(); // A tournament between two islands also removes the artifacts.
    Board().Model().PrepareArmies();
    EXPECT_EQ(Player().Army->Artifacts.size(), 1u);

    Player().BattlePass = New<Data::BattlePassData>();
    Player().BattlePass->HasPremium = true;
    Board().Model().PrepareArmies();
    Board().Model().PrepareArmies(); // as after a restart
    EXPECT_EQ(Logic::GetArtifactCount(Player().Army->Artifacts, "GamblersDie"), 1) << "The premium pass has lent it.";
}

TEST_F(DungeonTest, TheMapShowsTheArtifactsThatFightAndFingersMoveTheArmy)
{
    Logic::SetHeroLevel(Player(), Player().Army->Hero->Id, 3); // At this level, the hero brings an artifact.
    Player().Army->Hero->Level = 3;
    Enter();
    const auto onMap = game->WaitFor<Views::DungeonStateUiView>().ArtifactPanelUiView().GetShownArtifacts();
    PlayUntil("TournamentState");
    EXPECT_EQ(onMap.size(), 1u);
    EXPECT_EQ(Board().UiView().ArtifactPanelUiView().GetShownArtifacts().front(), onMap.front())
        << "Artifacts that were chosen on the way come after this one.";
    ArrangeArmyByHand();
}

TEST_F(DungeonTest, OnlyTheMapPaysForABattleWheneverTheGameIsKilled)
{
    SetStrengthOfAll(0.01f);
    Enter();
    // After one won island, there is a reward that another screen could pay by mistake.
    PlayUntil([this] { return Fought() == 1 && Screen() == "BattleState"; });
    std::vector<Host::Testing::MemoryFiles> disks;
    game->Files().onWritten = [&](const Host::Testing::MemoryFiles& disk, std::string_view path)
    {
        if (path == "Preferences/PlayerPrefs.json")
            disks.emplace_back().files = disk.files;
    };
    PlayUntil("BattleOverState");
    game->WaitUntil([this] { return Player().CurrentTournament()->Step == Data::TournamentStep::Finish; });
    Player().CurrentTournament()->Step = Data::TournamentStep::PostBattle; // Earlier versions also saved this step.
    Context().Application.Players.SavePlayer(Player());
    Player().CurrentTournament()->Step = Data::TournamentStep::Finish;
    PlayUntil("DungeonState");
    game->Files().onWritten = nullptr;
    for (const Host::Testing::MemoryFiles& disk : disks)
    {
        StartAgain(disk);
        PlayUntil("DungeonState");
        EXPECT_EQ(Fought(), 2);
        EXPECT_EQ(Balance(Currencies().prestigePointsEntry), PrestigeForAllKinds);
    }
}

TEST_F(DungeonTest, ADungeonWhoseWeekHasEndedSaysSoAtHome)
{
    Enter();
    game->WaitFor<Views::DungeonStateUiView>();
    Host::Testing::MemoryFiles files = game->Close();
    PlayedGame::PassTime(files, TimeSpan::FromDays(8));
    game.reset();
    game.emplace(files);
    PlayUntil("EventEndedPopupState");
    game->Tap("Okay");
    game->WaitUntilGone<Views::EventEndedPopupStateUiView>();
    EXPECT_TRUE(Player().Events->EventInProgress.empty());
}

TEST_F(DungeonTest, NoEnergyIsSoldOnceAllOfItHasReturned)
{
    const int gems = Balance(Currencies().premiumCurrency);
    BuyEnergyAfter(TimeSpan::FromHours(11));
    game->WaitFor<Views::DungeonStateUiView>();
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems);
}

TEST_F(DungeonTest, NoEnergyIsSoldOnceTheWeekIsOver)
{
    const int gems = Balance(Currencies().premiumCurrency);
    BuyEnergyAfter(TimeSpan::FromDays(8));
    game->Tap("Okay");
    game->WaitUntilGone<Views::EventsPopupStateUiView>();
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems);
}

TEST_F(DungeonTest, ARevivalIsNoLongerOfferedOnceTheWeekIsOver)
{
    const int gems = Balance(Currencies().premiumCurrency);
    for (const auto& block : Dungeon().Map->Blocks)
        for (const auto& node : block->Nodes)
            node->NodeDamage = 1;
    Enter();
    ComeBackFromNextIsland(DungeonNodeState::Lost);
    game->WaitFor<Views::RevivePopupStateUiView>();
    game->PassTime(TimeSpan::FromDays(8)); // The week ends, so the popup closes by itself.
    game->Tap("Okay");
    PlayUntil("EventEndedPopupState");
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems);
}

TEST_F(DungeonTest, WhoeverLeavesABattleOnceTheWeekIsOverIsToldThatItIsLost)
{
    Enter();
    PlayUntil("TournamentState");
    ExpectWarnings("Your progress is saved.",
        "This battle counts as lost, and your hero loses health. As long as any is left, the journey goes on.");

    game->PassTime(TimeSpan::FromDays(8));
    ExpectWarnings("You lose the progress of this tournament.", "You lose the progress of this tournament.");
    Restart();
    PlayUntil("EventEndedPopupState");
    EXPECT_FALSE(Player().IsInTournament());
}

TEST_F(DungeonTest, AWonDungeonIsPaidAlsoWhenItsWeekHasEndedSince)
{
    Enter();
    for (int island = 0; island < 8; ++island)
        ComeBackFromNextIsland(DungeonNodeState::Won);

    FightOnNextIsland(DungeonNodeState::Won);
    const int tokens = Balance(Currencies().tokensEntry);
    const int prize = Dungeon().AmountOfTokenReward;
    const auto restartLater = [this](int days)
    {
        Host::Testing::MemoryFiles files = game->Close();
        PlayedGame::PassTime(files, TimeSpan::FromDays(days));
        StartAgain(std::move(files));
    };
    restartLater(8);
    PlayUntil("EventTokenRewardState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + prize);

    restartLater(1);
    PlayUntil("EventEndedPopupState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + prize);
    EXPECT_GT(Balance(Currencies().prestigePointsEntry), PrestigeForAllKinds);
}

TEST(DungeonViews, RoundHalvesToEven)
{
    EXPECT_EQ(Views::GetHealthRewardPercentage(0.125f), 12);
    EXPECT_EQ(Views::GetHealthRewardPercentage(0.375f), 38);

    Data::VectorIntData upper, lower;
    for (const auto& [distance, stones] : {std::pair{250, 0u}, {300, 1u}, {350, 2u}})
    {
        lower.Y = 1300 - distance;
        EXPECT_EQ(Views::GetPathBetweenBlocks(upper, lower, 100).size(), stones) << distance;
    }
}

}

}
