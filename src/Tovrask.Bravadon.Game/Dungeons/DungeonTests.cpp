#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenuStateController.h"
#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonScreens.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/BattlePass/BattlePassData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/TokenShop/TokenShopData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/EventCollector.h"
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
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactUiView.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonPopupUiViews.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonStateUiView.h"
#include "Tovrask.Bravadon.Views/Events/EventResultUiViews.h"
#include "Tovrask.Bravadon.Views/Events/EventsEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/Events/EventsPopupStateUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipUiView.h"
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
    static constexpr int IslandsBeforeTheDragon = 8;                        // on each path
    static constexpr int PrestigeOfWonDungeon = 5 * IslandsBeforeTheDragon; // The dragon itself gives no prestige.
    static constexpr TimeSpan MoreThanAWeek = TimeSpan::FromDays(8);

    DungeonTest() { ReachEvents(); }

    Data::DungeonEventData& Dungeon() const { return *Player().Events->DungeonEvent; }

    void Enter()
    {
        OpenEvent("THE SUNKEN ISLES");
        game->Tap(game->WaitFor<Views::EventsPopupStateUiView>(), "playButton");
    }

    void WinEachBattle() const { SetStrengthOfOpponents(0.01f); }
    void LoseEachBattle() const { SetStrengthOfOpponents(100); }

    void SetStrengthOfOpponents(float factor) const
    {
        for (const auto& block : Dungeon().Map->Blocks)
            for (const auto& node : block->Nodes)
                SetStrength(node->Opponents, factor);
    }

    // Sets how much of the hero's full health each defeat costs.
    void SetDamageOfAll(float ratio) const
    {
        for (const auto& block : Dungeon().Map->Blocks)
            for (const auto& node : block->Nodes)
                node->NodeDamage = ratio;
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

    // Opens the details of the first locked or the first open island.
    Views::DungeonBattlePopupStateUiView& OpenDetailsOfIsland(bool isLocked)
    {
        game->WaitFor<Views::DungeonStateUiView>();
        game->WaitUntilAtRest();
        const auto islands = game->FindAll<Views::DungeonNodeUiView>();
        const auto isOpen = [](const QObject* island) { return island->property("isOpen").toBool(); };
        game->Tap(**std::ranges::find(islands, !isLocked, isOpen), "nodeButton");
        return game->WaitFor<Views::DungeonBattlePopupStateUiView>();
    }

    void SpendAllEnergy() const
    {
        while (Dungeon().CurrentEnergyValue > 0)
            Logic::SpendEnergy(Dungeon());
    }

    static std::string TextOf(const Views::CountdownTimerUiView& countdown)
    {
        return countdown.property("timerText").value<Host::TextComponent*>()->Text();
    }

    // The player looks at the offer of new energy, lets the device sleep, and then taps the offer at once.
    void BuyEnergyAfter(TimeSpan sleep)
    {
        SpendAllEnergy();
        Enter();
        auto& energyOffer = game->WaitFor<Views::RestoreEventEnergyPopupStateUiView>();
        game->WaitUntilAtRest();
        const QPoint buy = game->WaitForPoint(*energyOffer.property("purchaseEnergyButton").value<QQuickItem*>());
        game->PassTime(sleep);
        game->test.Press(buy);
        game->test.Release(buy);
    }

    // From now on, copies the device's files whenever the game has saved the player.
    void CopyEachSavedGame()
    {
        game->Files().onWritten = [this](const Host::Testing::MemoryFiles& disk, std::string_view path)
        {
            if (path == "Preferences/PlayerPrefs.json")
                savedGames.emplace_back().files = disk.files;
        };
    }

    // Saves the player in another step of the tournament than the current one.
    void SaveInStep(Data::TournamentStep step)
    {
        Data::TournamentData& tournament = *Player().CurrentTournament();
        const Data::TournamentStep current = std::exchange(tournament.Step, step);
        Context().Application.Players.SavePlayer(Player());
        tournament.Step = current;
    }

    int Fought() const { return static_cast<int>(Logic::GetPassedNodeList(*Dungeon().Map).size()); }

    // The game is restarted once on each screen, again when only the last island is left, and again after the end of
    // the dungeon.
    std::string Situation() override
    {
        const Ref<Data::DungeonEventData> dungeon = Player().Events->DungeonEvent;
        return Format("{0} {1} {2}", Screen(), Fought() >= IslandsBeforeTheDragon, dungeon->Completed());
    }

    std::vector<Host::Testing::MemoryFiles> savedGames;
};

struct DungeonForDevelopersTest : MenusForDevelopers, DungeonTest
{
};

TEST_F(DungeonTest, AWonDungeonPaysOnceDespiteRestarts)
{
    // On the left path, each of the three parts of the map has three islands. The second island of each part gives no
    // tokens.
    constexpr int FirstIsland = 5;
    constexpr int LastIsland = 15;
    constexpr int Dragon = 60; // on the last island of the third part

    const int energy = Dungeon().CurrentEnergyValue;
    const int tokens = Balance(Currencies().tokensEntry);
    const int prestige = Balance(Currencies().prestigePointsEntry);
    WinEachBattle();
    Enter();

    restartsEverywhere = true; // once on each screen
    PlayUntil("EventTokenRewardState");
    EXPECT_TRUE(game->Shows(std::to_string(Dragon))) << "The screen shows how many tokens the dragon gives.";
    EXPECT_FALSE(Dungeon().Artifacts.empty()) << "The battles have given artifacts.";
    Restart();
    restartsEverywhere = false;
    PlayUntil("HomeState");

    EXPECT_EQ(Balance(Currencies().tokensEntry),
        tokens + (FirstIsland + LastIsland) + (FirstIsland + LastIsland) + (FirstIsland + Dragon));
    EXPECT_EQ(Balance(Currencies().prestigePointsEntry), prestige + PrestigeOfWonDungeon);
    EXPECT_TRUE(Player().Events->EventInProgress.empty());
    EXPECT_TRUE(Dungeon().IsNewDungeon) << "The next dungeon is ready.";
    EXPECT_EQ(Dungeon().CurrentEnergyValue, energy - 1) << "The restarts have cost no energy.";
}

TEST_F(DungeonTest, AWonIslandPaysOnceAfterTheWeekHasEnded)
{
    Logic::EnterTokenCycle(Player(), Context().Application); // Tokens of this week expire at its end.
    Enter();
    FightOnNextIsland(DungeonNodeState::Won);
    const std::string dungeon = Dungeon().Guid;
    const int tokens = Balance(Currencies().tokensEntry);

    RestartAfter(LocalServer::Testing::UntilNextWeek());
    PlayUntil("RewardGridState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + 5) << "The first island gives five tokens.";

    Kill();
    PlayUntil([this] { return !Logic::HasCurrentTokenExpired(Player(), Context().Application); });
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + 5)
        << "The player got these tokens after the end of the week, so they are kept.";
    EXPECT_NE(Dungeon().Guid, dungeon) << "The new week has a new dungeon.";
    EXPECT_TRUE(Player().Events->EventInProgress.empty());
}

TEST_F(DungeonForDevelopersTest, ABattleWonInTheDeveloperMenuCounts)
{
    Enter();
    PlayUntil("TournamentState");
    Need(game->Machine().CurrentState())
        .PushState(std::make_shared<Controllers::DeveloperMenuStateController>(Context()));
    game->WaitFor<Views::DeveloperMenuStateUiView>();
    PressInMenu("TournamentStateMenu", "Win");

    PlayUntil([&] { return !Dungeon().LastDungeonMoveData; }); // until the map has shown the result
    EXPECT_EQ(Logic::GetDungeonTournamentResults(*Dungeon().Map).NumberOfWins, 1);
    EXPECT_EQ(Player().Army->Hero->HealthRatio, 1) << "Only a defeat costs health.";
}

TEST_F(DungeonTest, TheTokenShopLeadsBackToTheMap)
{
    Player().TokenShopData->WasNewTokenPopupShown = true; // Otherwise, this popup would cover the map.
    Enter();
    game->WaitFor<Views::DungeonStateUiView>();
    game->WaitUntilAtRest();
    game->Tap(game->WaitFor<Views::DungeonTokenShopEntryUiView>(), "dungeonTokenShopButton");
    game->WaitUntilAtRest();
    EXPECT_EQ(Screen(), "TokenShopState");
    EXPECT_EQ(std::ranges::count(game->FindAll<Host::TextComponent>(), "Events", &Host::TextComponent::Text), 0)
        << "The tab would lead away from the map without leaving the dungeon.";

    game->PressBack();
    game->WaitUntilAtRest();
    EXPECT_EQ(Screen(), "DungeonState");
}

TEST_F(DungeonTest, ALockedIslandCanBeSeenButNotAttacked)
{
    SetDamageOfAll(0.13f);
    Enter();
    const auto& popup = OpenDetailsOfIsland(/*isLocked=*/true);
    EXPECT_FALSE(popup.property("hero").value<Views::Figure*>()->Character().isEmpty()) << "The opponent is visible.";
    EXPECT_TRUE(game->Shows("+5%")) << "A victory heals the hero.";
    EXPECT_TRUE(game->Shows("A loss costs your hero 13% of their max health."));
    EXPECT_FALSE(popup.property("battleButton").value<Views::ButtonComponent*>()->IsEnabled());
}

TEST_F(DungeonTest, TheNextIslandShowsItsNumberAndRewards)
{
    const auto readRewards = [this]
    {
        std::vector<std::string> rewards;
        for (const auto* reward : game->FindAll<Views::DungeonBattleRewardUiView>())
            rewards.push_back(reward->property("amountText").value<Host::TextComponent*>()->Text());
        return rewards;
    };
    const char* const artifact = "Rare artifact on the next island";
    Enter();
    OpenDetailsOfIsland(/*isLocked=*/false);
    EXPECT_TRUE(game->Shows("Battle 1"));
    EXPECT_EQ(readRewards(), (std::vector<std::string>{"5", "+5%"})) << "A victory gives tokens and heals the hero.";
    EXPECT_FALSE(game->Shows(artifact));

    game->PressBack();
    ComeBackFromNextIsland(DungeonNodeState::Lost);
    OpenDetailsOfIsland(/*isLocked=*/false);
    EXPECT_TRUE(game->Shows("Battle 2"));
    EXPECT_EQ(readRewards(), (std::vector<std::string>{"", "+5%"}))
        << "A victory gives an artifact and heals the hero.";
    EXPECT_TRUE(game->Shows(artifact));
}

TEST_F(DungeonTest, ADefeatCostsHealthOnceAndOpensTheNextIsland)
{
    LoseEachBattle();
    Enter();
    restartsEverywhere = true; // once on each screen
    PlayUntil([&] { return Fought() == 1 && !Dungeon().LastDungeonMoveData; });
    Restart();
    game->WaitFor<Views::DungeonStateUiView>();

    const Data::DungeonBlockData& shore = *Dungeon().Map->Blocks[0];
    EXPECT_FLOAT_EQ(Dungeon().HeroHealthRatio, 0.8f) << "A defeat on the first island costs a fifth of the health.";
    EXPECT_EQ(shore.Nodes[0]->NodeState, DungeonNodeState::Lost);
    EXPECT_EQ(shore.Nodes[1]->NodeState, DungeonNodeState::Potential);
}

TEST_F(DungeonTest, TheJourneyContinuesAfterAnotherEvent)
{
    Enter();
    ComeBackFromNextIsland(DungeonNodeState::Lost);
    const int energy = Dungeon().CurrentEnergyValue;
    game->PressBack();
    PlayUntil("HomeState");

    Player().Events->LastEventInProgress = "another event";
    game->Tap(game->WaitFor<Views::EventsEntryPointUiView>(), "entryButton");
    OpenEvent("THE SUNKEN ISLES");
    const auto& popup = game->WaitFor<Views::EventsPopupStateUiView>();
    EXPECT_EQ(popup.property("energy"), energy) << "The popup shows the energy that is left.";
    game->Tap(popup, "playButton");
    game->WaitFor<Views::DungeonStateUiView>();
    EXPECT_EQ(Dungeon().CurrentEnergyValue, energy) << "Coming back costs no energy.";
    EXPECT_EQ(Fought(), 1);
    EXPECT_TRUE(game->Shows("80%")) << "The defeat on the first island has cost a fifth of the hero's health.";
}

TEST_F(DungeonTest, TheMapShowsLostAndRestoredHealth)
{
    const auto isPlaying = [this](const char* timeline)
    {
        const auto* health = game->Find<Views::HeroStatsUiView>();
        return health && health->property(timeline).value<Host::Director*>()->IsPlaying();
    };
    Enter();
    FightOnNextIsland(DungeonNodeState::Lost);
    game->Present(Controllers::NewDungeonState);
    game->WaitUntil([&] { return isPlaying("damageTextDirector"); }, "the number that shows the lost health");

    FightOnNextIsland(DungeonNodeState::Won);
    game->Present(Controllers::NewDungeonState);
    game->WaitUntil([&] { return isPlaying("healTextDirector"); }, "the number that shows the restored health");
    const auto isDark = [this]
    { return std::ranges::any_of(game->FindAll<Views::SpotlightComponent>(), &Views::SpotlightComponent::IsLit); };
    EXPECT_TRUE(isDark()) << "During this animation, only the hero is lit.";
    game->WaitUntil([&] { return !isDark(); }, "the end of the darkness");
}

TEST_F(DungeonTest, ADeadHeroCanBeRevivedOnceForGems)
{
    constexpr int PriceOfRevival = 40; // in the second part of the map

    const int prestige = Balance(Currencies().prestigePointsEntry);
    SetDamageOfAll(0.2f); // Each defeat costs a fifth of the health.
    Dungeon().MaxNumberOfRevives = 1;
    Enter();
    for (int defeat = 0; defeat < 5; ++defeat)
        ComeBackFromNextIsland(DungeonNodeState::Lost);

    // The hero has died. The offer to revive the hero is still there after a restart.
    game->WaitFor<Views::RevivePopupStateUiView>();
    Restart();
    const auto& popup = game->WaitFor<Views::RevivePopupStateUiView>();
    const int gems = Balance(Currencies().premiumCurrency);
    Player().Currencies["PremiumCurrency"]->SetBalance(0);
    const std::string label = popup.property("reviveButton").value<Views::ButtonComponent*>()->Text();
    EXPECT_TRUE(label.ends_with(Format(" {0}", PriceOfRevival))) << "The button must show the price: " << label;
    const std::string offer = popup.property("descriptionText").value<Host::TextComponent*>()->Text();
    EXPECT_TRUE(offer.starts_with("Your hero returns with 50%")) << offer;
    game->Tap(popup, "reviveButton");
    game->WaitForScreen("ShopGoldGemState"); // The player does not have enough gems.
    game->PressBack();
    game->WaitForScreen("RevivePopupState");
    Player().Currencies["PremiumCurrency"]->SetBalance(gems);
    game->Tap(popup, "reviveButton");
    game->WaitUntilGone<Views::RevivePopupStateUiView>();
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems - PriceOfRevival);
    EXPECT_FLOAT_EQ(Dungeon().HeroHealthRatio, 0.5f) << "A revival restores half of the health.";

    // The hero dies again and cannot be revived twice.
    for (int defeat = 0; defeat < 3; ++defeat)
        ComeBackFromNextIsland(DungeonNodeState::Lost);
    game->WaitFor<Views::EventGameOverStateUiView>();

    // The game restarts on each of the last screens, but pays the prestige once.
    Restart();
    for (const char* screen : {"TournamentRewardState", "RewardTrackState"})
    {
        PlayUntil(screen);
        Restart();
    }
    PlayUntil("HomeState");
    EXPECT_EQ(Balance(Currencies().prestigePointsEntry), prestige + 5 + 3) << "one point for each defeat";
    Restart();
    game->WaitForHome();
}

// When the limit grows, the board first shows the old limit. For a complete army, the old limit would be too small.
TEST_F(DungeonTest, TheArmyNeverExceedsTheShownLimit)
{
    const int limit = static_cast<int>(Player().Army->Champions.size()) - 1; // One champion must leave the army.
    Dungeon().Map->Blocks[0]->Nodes[0]->ArmySizeLimit = limit;
    Dungeon().LastCachedArmySize = limit - 1; // the limit that the board has shown last

    Enter();
    PlayUntil("TournamentState");
    EXPECT_TRUE(game->Shows(Format("{0}/{1}", limit, limit)));
}

TEST_F(DungeonTest, TheBoardShowsANewArmyLimit)
{
    const int champions = static_cast<int>(Player().Army->Champions.size());
    Dungeon().LastCachedArmySize = champions; // the limit that the board has shown last
    Dungeon().Map->Blocks[0]->Nodes[0]->ArmySizeLimit = champions + 1;

    Enter();
    PlayUntil("TournamentState");
    game->WaitUntil([&] { return game->Shows(Format("{0}/{1}", champions, champions + 1)); }, "the new limit");
}

TEST_F(DungeonTest, EachVictoryHealsTheHeroUpToTheFullHealth)
{
    Enter();
    Dungeon().HeroHealthRatio = 0.88f;
    for (const float health : {0.93f, 0.98f, 1.0f, 1.0f}) // A victory restores 5 % of the full health.
    {
        ComeBackFromNextIsland(DungeonNodeState::Won);
        EXPECT_FLOAT_EQ(Dungeon().HeroHealthRatio, health);
    }
}

TEST_F(DungeonTest, OnlyTheSecondDefeatByTheDragonKillsTheHero)
{
    Enter();
    for (int island = 0; island < IslandsBeforeTheDragon; ++island)
        ComeBackFromNextIsland(DungeonNodeState::Won);
    ASSERT_FLOAT_EQ(Dungeon().HeroHealthRatio, 1);
    EXPECT_TRUE(std::ranges::any_of(OpenDetailsOfIsland(/*isLocked=*/false).FindAll<Views::Figure>(),
        [](const auto* figure) { return figure->Character() == "MagmaDrake"; }))
        << "The player sees the dragon before the battle.";
    game->PressBack();

    // After the first defeat, the hero can fight against the dragon again.
    ComeBackFromNextIsland(DungeonNodeState::Lost);
    EXPECT_FLOAT_EQ(Dungeon().HeroHealthRatio, 0.5f) << "The dragon takes half of the health.";
    EXPECT_EQ(Dungeon().Map->Blocks.back()->Nodes.back()->NodeState, DungeonNodeState::Potential);

    // The second defeat kills the hero. The journey ends, because the player refuses the revival.
    ComeBackFromNextIsland(DungeonNodeState::Lost);
    game->WaitFor<Views::RevivePopupStateUiView>();
    game->PressBack();
    game->WaitFor<Views::EventGameOverStateUiView>();
    EXPECT_TRUE(Dungeon().Completed());
}

TEST_F(DungeonTest, TheDetailsShowWhenTheDungeonEnds)
{
    Dungeon().EndDate = DateTime::UtcNow() + TimeSpan::FromHours(2 * 24 + 12.5);
    OpenEvent("THE SUNKEN ISLES");
    EXPECT_EQ(TextOf(game->WaitFor<Views::EventsPopupStateUiView>().EventTimerUiView()), "Ends in 2d 12h");
}

TEST_F(DungeonTest, NewEnergyShowsItsPriceAndWaitingTime)
{
    SpendAllEnergy();
    // The texts leave out the seconds, so they stay the same during the test.
    Dungeon().NextEnergyResetTime = DateTime::UtcNow() + TimeSpan(/*hours=*/1, /*minutes=*/30, /*seconds=*/30);
    OpenEvent("THE SUNKEN ISLES");
    const auto& details = game->WaitFor<Views::EventsPopupStateUiView>();
    EXPECT_EQ(TextOf(details.EnergyRestoreTimerUiView()), "1h 30m");

    game->Tap(details, "playButton");
    const auto& offer = game->WaitFor<Views::RestoreEventEnergyPopupStateUiView>();
    EXPECT_EQ(TextOf(offer.RestoreEnergyTimer()), "1h 30m");
    EXPECT_TRUE(game->Shows("20<sprite name=currency-diamond-sprite>")) << "The price is 20 gems.";
}

TEST_F(DungeonTest, EnergyCanOnlyBeBoughtIfItHasAPrice)
{
    SpendAllEnergy();

    // The price is missing if this version of the game lacks its currency. Then the player can only close the offer.
    const auto price = std::exchange(Dungeon().RestoreEnergyPrice, nullptr);
    Enter();
    const auto& offer = game->WaitFor<Views::RestoreEventEnergyPopupStateUiView>();
    EXPECT_FALSE(offer.property("purchaseEnergyButton").value<Host::SceneObject*>()->IsActive());
    game->Tap(offer, "closeButton");
    game->WaitUntilGone<Views::RestoreEventEnergyPopupStateUiView>();
    EXPECT_TRUE(Player().Events->EventInProgress.empty()) << "Without energy, the player cannot enter the dungeon.";

    // With a price, the player can buy energy.
    Dungeon().RestoreEnergyPrice = price;
    const int gems = Balance(Currencies().premiumCurrency);
    const auto& popup = game->WaitFor<Views::EventsPopupStateUiView>();
    EXPECT_EQ(popup.property("energy"), 0);
    EXPECT_EQ(popup.property("maximumEnergy"), Dungeon().EventMaximumEnergyValue);
    game->Tap(popup, "playButton");
    game->Tap(game->WaitFor<Views::RestoreEventEnergyPopupStateUiView>(), "purchaseEnergyButton");
    game->WaitFor<Views::DungeonStateUiView>();
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems - 20) << "the price of one energy";
    EXPECT_EQ(Dungeon().CurrentEnergyValue, 0) << "Entering the dungeon has spent the energy.";
}

TEST_F(DungeonTest, ContinuesAfterAnUpdateHasRemovedContent)
{
    WinEachBattle();
    Enter();
    game->WaitFor<Views::DungeonStateUiView>();

    // The first island contains things that the new version of the game no longer has.
    const Data::DungeonBlockData& shore = *Dungeon().Map->Blocks[0];
    const Data::ArmyData& army = *shore.Nodes[0]->Opponents[0]->Battles[0]->Army;
    shore.Nodes[0]->IslandId = shore.Decorations[0]->Id = army.Hero->Id = army.Champions[0]->Id = "Gone";
    shore.Nodes[0]->DungeonNodeRewards->CurrencyId = "Gone";
    Restart();

    // The player can finish this island and begin the next battle.
    PlayUntil([this] { return Fought() == 1 && Screen() == "BattleState"; });
}

TEST_F(DungeonTest, OpponentsHaveNamesInTheCurrentLanguage)
{
    Restart(); // The dungeon was made and saved in English.
    game->WaitForHome();
    Localizer::Instance().ChangeLanguage("ja");
    const Finally restoreLanguage([] { Localizer::Instance().ChangeLanguage("en"); });
    for (const auto& node : Dungeon().Map->Blocks[0]->Nodes)
    {
        const Data::TournamentOpponentData& opponent = *node->Opponents[0];
        const auto* hero = Context().Application.Catalogs.HeroesCatalog->GetEntry(opponent.Battles[0]->Army->Hero->Id);
        EXPECT_EQ(Logic::GetNameWithFlag(
                      Context().Application, Player(), *opponent.User, Localization::TmpStyle::SpriteFlagBig),
            Localizer::Instance().GetText(hero->heroNameKey))
            << "Opponents in the dungeon have the names of their heroes.";
    }
}

TEST_F(DungeonTest, KillingTheGameDoesNotUndoADefeat)
{
    Enter();
    PlayUntil("TournamentState");
    Kill(); // before the defeat
    PlayUntil("TournamentState");
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
    game->Tap("Leave"); // counts as a defeat
    game->WaitFor<Views::DungeonStateUiView>();
    Kill(); // after the defeat
    game->WaitFor<Views::DungeonStateUiView>();
    EXPECT_FLOAT_EQ(Dungeon().HeroHealthRatio, 0.8f) << "The first island takes a fifth of the health, and only once.";
    EXPECT_EQ(Fought(), 1);
}

TEST_F(DungeonTest, TheArmyGetsWonAndLentArtifactsOnce)
{
    WinEachBattle();
    Enter();
    PlayUntil([this] { return !Player().Army->Artifacts.empty(); }); // A victory gives an artifact.
    Kill();
    PlayUntil("TournamentState");
    EXPECT_EQ(Player().Army->Artifacts.size(), 1u);

    Player().Army->Artifacts.Clear(); // A tournament between two islands also removes the artifacts.
    Board().Model().PrepareArmies();
    EXPECT_EQ(Player().Army->Artifacts.size(), 1u) << "The dungeon gives the artifact back.";

    // The premium pass lends another artifact.
    Player().BattlePass = New<Data::BattlePassData>();
    Player().BattlePass->HasPremium = true;
    Board().Model().PrepareArmies();
    Board().Model().PrepareArmies(); // as after a restart
    EXPECT_EQ(Logic::GetArtifactCount(Player().Army->Artifacts, "GamblersDie"), 1);
}

TEST_F(DungeonTest, MapAndBoardShowTheHerosArtifact)
{
    Logic::SetHeroLevel(Player(), Player().Army->Hero->Id, 3); // At this level, the hero brings an artifact.
    Player().Army->Hero->Level = 3;
    Enter();
    auto& panel = game->WaitFor<Views::DungeonStateUiView>().ArtifactPanelUiView();
    const auto onMap = panel.GetShownArtifacts();
    game->Tap(Need(panel.Find<Views::ArtifactUiView>()));
    game->WaitFor<Views::BoostTooltipUiView>(); // The tooltip explains the artifact.
    game->PressBack();
    PlayUntil("TournamentState");
    EXPECT_EQ(onMap.size(), 1u);
    EXPECT_EQ(Board().UiView().ArtifactPanelUiView().GetShownArtifacts().front(), onMap.front())
        << "Artifacts that were chosen on the way come after this one.";
}

// The dungeon pays prestige only at its end, no matter when the game is killed.
TEST_F(DungeonTest, AKilledGamePaysNoPrestigeForABattle)
{
    const int prestige = Balance(Currencies().prestigePointsEntry);
    WinEachBattle();
    Enter();
    // The first won island already counts for the prestige at the end of the dungeon. If a restarted game continued the
    // tournament of the second island, the player would get this prestige too early.
    PlayUntil([this] { return Fought() == 1 && Screen() == "BattleState"; });

    CopyEachSavedGame();
    PlayUntil("BattleOverState");
    game->WaitUntil([this] { return Player().CurrentTournament()->Step == Data::TournamentStep::Finish; });
    SaveInStep(Data::TournamentStep::PostBattle); // Earlier versions also saved this step.
    PlayUntil("DungeonState");
    game->Files().onWritten = nullptr;

    ASSERT_FALSE(savedGames.empty());
    for (const Host::Testing::MemoryFiles& savedGame : savedGames)
    {
        StartAgain(savedGame); // as if the game had been killed after this save
        PlayUntil("DungeonState");
        EXPECT_EQ(Fought(), 2);
        EXPECT_EQ(Balance(Currencies().prestigePointsEntry), prestige);
    }
}

TEST_F(DungeonTest, HomeAndAnalyticsReportThatTheDungeonHasEnded)
{
    Enter();
    game->WaitFor<Views::DungeonStateUiView>();
    RestartAfter(MoreThanAWeek);
    PlayUntil("EventEndedPopupState");
    EXPECT_TRUE(std::ranges::any_of(ReadStoredEvents(game->Files()),
        [](const std::string& event) { return event.starts_with("event-info/adventures-expired "); }));
    game->Tap("OK");
    game->WaitUntilGone<Views::EventEndedPopupStateUiView>();
    EXPECT_TRUE(Player().Events->EventInProgress.empty());
}

TEST_F(DungeonTest, EnergyThatHasReturnedIsNotSold)
{
    const int gems = Balance(Currencies().premiumCurrency);
    BuyEnergyAfter(TimeSpan::FromHours(11)); // After ten hours, the player has all energy again.
    game->WaitFor<Views::DungeonStateUiView>();
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems);
}

TEST_F(DungeonTest, NoEnergyIsSoldAfterTheWeekHasEnded)
{
    const int gems = Balance(Currencies().premiumCurrency);
    BuyEnergyAfter(MoreThanAWeek);
    game->Tap("OK"); // closes the message that the dungeon has ended
    game->WaitUntilGone<Views::EventsPopupStateUiView>();
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems);
}

TEST_F(DungeonTest, TheOfferOfARevivalEndsWithTheWeek)
{
    const int gems = Balance(Currencies().premiumCurrency);
    SetDamageOfAll(1); // The first defeat kills the hero.
    Enter();
    ComeBackFromNextIsland(DungeonNodeState::Lost);
    game->WaitFor<Views::RevivePopupStateUiView>();

    game->PassTime(MoreThanAWeek); // The popup closes by itself.
    game->Tap("OK");
    PlayUntil("EventEndedPopupState");
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems);
}

TEST_F(DungeonTest, AfterTheWeekTheGameWarnsOfLostProgress)
{
    Enter();
    PlayUntil("TournamentState");
    ExpectWarnings(/*ofLeaving=*/"Your progress is saved.",
        /*ofGivingUp=*/
        "This battle counts as a loss and costs your hero health. If they have any left, your journey continues.");

    game->PassTime(MoreThanAWeek);
    ExpectWarnings(/*ofLeaving=*/"You'll lose your progress in this tournament.",
        /*ofGivingUp=*/"You'll lose your progress in this tournament.");
    Restart();
    PlayUntil("EventEndedPopupState");
    EXPECT_FALSE(Player().IsInTournament());
}

TEST_F(DungeonTest, AWonDungeonPaysOnceAfterTheWeekHasEnded)
{
    Enter();
    for (int island = 0; island < IslandsBeforeTheDragon; ++island)
        ComeBackFromNextIsland(DungeonNodeState::Won);

    // The player wins against the dragon, but closes the game before the reward.
    FightOnNextIsland(DungeonNodeState::Won);
    const int tokens = Balance(Currencies().tokensEntry);
    const int prestige = Balance(Currencies().prestigePointsEntry);
    const int prize = Dungeon().AmountOfTokenReward;
    RestartAfter(MoreThanAWeek);
    PlayUntil("EventTokenRewardState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + prize);

    // The next run does not pay again.
    RestartAfter(TimeSpan::FromDays(1));
    PlayUntil("EventEndedPopupState");
    EXPECT_EQ(Balance(Currencies().tokensEntry), tokens + prize);
    EXPECT_EQ(Balance(Currencies().prestigePointsEntry), prestige + PrestigeOfWonDungeon);
}

TEST(DungeonViews, HealthPercentageRoundsHalvesToEven)
{
    EXPECT_EQ(Views::GetHealthRewardPercentage(0.125f), 12) << "12.5 %";
    EXPECT_EQ(Views::GetHealthRewardPercentage(0.375f), 38) << "37.5 %";
}

// A path of n spaces has n - 2 stones.
TEST(DungeonViews, PathBetweenBlocksRoundsHalvesToEven)
{
    constexpr int Spacing = 100;
    const std::tuple<const char*, int, size_t> cases[] = {
        {"2.5 spaces are rounded to 2", 250, 0},
        {"3 spaces", 300, 1},
        {"3.5 spaces are rounded to 4", 350, 2},
    };
    const Data::VectorIntData upper;
    Data::VectorIntData lower;
    for (const auto& [name, distance, stones] : cases)
    {
        lower.Y = static_cast<int>(Data::DungeonMapData::BlockHeight) - distance;
        EXPECT_EQ(Views::GetPathBetweenBlocks(upper, lower, Spacing).size(), stones) << name;
    }
}

}

}
