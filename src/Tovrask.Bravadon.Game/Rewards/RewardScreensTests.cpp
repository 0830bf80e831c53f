#include "Tovrask.Bravadon.Controllers/Rewards/RewardScreens.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Rewards/RewardSequence.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Chests/ChestOpener.h"
#include "Tovrask.Bravadon.Logic/Rewards/PresentGranting.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/CharacterRewardUiView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Controllers::RewardSequence;

class RewardScreensTest : public RewardsTest
{
protected:
    const Config::ChampionCatalogEntry& Stranger(const char* rarity) const
    {
        for (const Config::ChampionCatalogEntry* champion : Catalogs().ChampionsCatalog->entries)
        {
            if (champion->rarity->id == rarity && !Logic::IsChampionObtained(Player(), champion->id))
                return *champion;
        }
        throw KeyNotFoundException("The player has all champions of this rarity.");
    }

    static std::shared_ptr<Data::GridRewardPresent> Owed(
        std::vector<std::pair<const Config::CurrencyCatalogEntry*, int>> goods)
    {
        const auto present = std::make_shared<Data::GridRewardCurrencyPresent>();
        for (const auto& [currency, amount] : goods)
            present->Rewards.Add(New<Data::CurrencyData>(currency, amount));
        return present;
    }

    std::shared_ptr<Data::GridRewardChestPresent> ClosedChest() const
    {
        const auto present = std::make_shared<Data::GridRewardChestPresent>();
        present->Chest = Catalogs().ChestsCatalog->GetEntry("GoldChest");
        return present;
    }

    void Present(const Controllers::Presents& presents)
    {
        Logic::GrantWhatIsOwed(presents, Player(), Context().Application);
        RewardSequence::Start(Context(), Machine(), presents, {.source = Data::RewardSource::News},
            [this] { ++finished, Machine().PopToRoot(); });
    }

    int finished = 0;
};

TEST_F(RewardScreensTest, AChestOpensOnceAndItsCardsFlipOneByOne)
{
    const int gold = Balance(Currencies().softCurrency);
    Present({ClosedChest()});
    auto& chest = game.WaitFor<Views::ChestStateUiView>();
    const int goldWithChest = Balance(Currencies().softCurrency);
    EXPECT_GT(goldWithChest, gold) << "The rewards are given at once, so the player cannot lose them by leaving.";
    game.Tap(chest, "tapToOpenButton");
    game.WaitFor<Views::GridRewardCardUiView>();
    game.WaitUntilAtRest();

    const auto cards = game.FindAll<Views::GridRewardCardUiView>();
    game.Tap(*cards[0]);
    game.WaitUntil([&] { return cards[0]->WasAlreadyRevealed(); });
    EXPECT_FALSE(cards[1]->WasIntroAlreadyPlayed());

    TapThroughRewards();
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(Balance(Currencies().softCurrency), goldWithChest);
    EXPECT_EQ(*Player().NumberOfChestsOpened.TryGet("GoldChest"), 1);
}

TEST_F(RewardScreensTest, CardsDoNotSwayInStep)
{
    Present({Owed({{Currencies().softCurrency, 1}, {Currencies().premiumCurrency, 7}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    std::set<double> times;
    for (Views::GridRewardCardUiView* card : game.FindAll<Views::GridRewardCardUiView>())
        for (Host::ISceneObject* part : card->Children())
            if (const auto* sway = dynamic_cast<Host::Director*>(part); sway && sway->playsWhenEnabled)
                times.insert(sway->Time());
    EXPECT_EQ(times.size(), 2u);
}

TEST_F(RewardScreensTest, WhoLeavesAtTheFirstGiftKeepsThemAll)
{
    const int gems = Balance(Currencies().premiumCurrency);
    Present({Owed({{Currencies().softCurrency, 1}}), Owed({{Currencies().premiumCurrency, 7}}), ClosedChest()});
    game.WaitFor<Views::RewardGridStateUiView>();

    EXPECT_GE(Balance(Currencies().premiumCurrency), gems + 7);
    EXPECT_TRUE(Player().NumberOfChestsOpened.TryGet("GoldChest"));
}

TEST_F(RewardScreensTest, AMessageThatComesBetweenTwoGiftsIsReadFirst)
{
    Present({Owed({{Currencies().softCurrency, 1}}), Owed({{Currencies().premiumCurrency, 7}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    game.WaitUntilAtRest();
    game.Tap(Need(game.Find<Views::RewardGridUiView>()), "tapToContinueButton");
    game.Push(&Controllers::MessageBoxFactory::CreateFriendLimitReachedMessage);
    game.WaitForScreen("MessageBoxState");
    Pass(1);
    EXPECT_EQ(game.Screen(), "MessageBoxState");

    game.PressBack();
    TapThroughRewards();
    EXPECT_EQ(finished, 1);
}

TEST_F(RewardScreensTest, TheBackKeySkipsScreensButNoGoodsAndNoLaterChampion)
{
    const Config::ChampionCatalogEntry& stranger = Stranger("RareRarity");
    const auto granted = std::make_shared<Data::GridRewardCurrencyPresent>();
    granted->Rewards.Add(New<Data::CurrencyData>(stranger.upgradeCurrency, 2));
    granted->IsAlreadyRewarded = true;
    Logic::ClaimReward(Player(), Context().Application.Banker, *granted->Rewards[0]);
    const auto chest = ClosedChest();
    chest->Rewards = {{.CurrencyData = New<Data::CurrencyData>(Currencies().softCurrency, 5)}};
    const int gems = Balance(Currencies().premiumCurrency);

    Present({chest, Owed({{Currencies().premiumCurrency, 7}}), granted});
    game.WaitFor<Views::ChestStateUiView>();
    game.PressBack();
    game.WaitFor<Views::RewardGridStateUiView>();
    game.PressBack();
    game.WaitUntilAtRest();
    game.Tap(game.WaitFor<Views::GridRewardCardUiView>());
    game.Tap(game.WaitFor<Views::NewCardPresentationStateUiView>(), "closeButton");

    game.WaitUntil([this] { return finished == 1; }, "the presentation to continue its grid of one card");
    EXPECT_EQ(Balance(Currencies().premiumCurrency), gems + 7);
    EXPECT_EQ(Balance(stranger.upgradeCurrency), 2);
}

TEST_F(RewardScreensTest, RevealingAllPresentsEachNewChampionOnceAndTheRarestLast)
{
    const Config::ChampionCatalogEntry& legendary = Stranger("LegendaryRarity");
    const Config::ChampionCatalogEntry& rare = Stranger("RareRarity");
    Present({Owed({{legendary.upgradeCurrency, 1}, {Currencies().tokensEntry, 30}, {rare.upgradeCurrency, 4},
        {Catalogs().HeroesCatalog->entries.back()->upgradeCurrency, 3}, {Currencies().softCurrency, 1200}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    TapTheFoot(game);

    auto& presentation = game.WaitFor<Views::NewCardPresentationStateUiView>();
    EXPECT_EQ(Player().NewChampionsQueue, std::vector{legendary.id});
    game.Tap(presentation, "closeButton");
    for (auto* greeting = &game.WaitFor<Views::SpeechDialogStateUiView>(); greeting;
         greeting = game.Find<Views::SpeechDialogStateUiView>())
    {
        game.Tap(*greeting, "continueButton");
        game.WaitUntilReady();
    }
    game.Tap(presentation, "closeButton");
    game.WaitFor<Views::RewardGridStateUiView>();

    const auto cards = game.FindAll<Views::GridRewardCardUiView>();
    EXPECT_TRUE(std::ranges::none_of(cards, &Views::GridRewardCardUiView::WasAlreadyRevealed))
        << "The player has not seen these cards yet.";
    game.WaitUntilAtRest();
    EXPECT_TRUE(std::ranges::all_of(cards, &Views::GridRewardCardUiView::WasAlreadyRevealed));
    EXPECT_TRUE(Player().NewChampionsQueue.empty());
    EXPECT_EQ(finished, 0);
    TapThroughRewards();
    EXPECT_EQ(finished, 1);
}

TEST_F(RewardScreensTest, AChampionIsPresentedWithoutTheHighestLevelOfTheOwnOne)
{
    const Config::ChampionCatalogEntry& champion = *Catalogs().ChampionsCatalog->entries.front();
    Logic::SetChampionLevel(Player(), champion.id, 50);
    Machine().PresentState(Controllers::NewNewCardPresentationState(Context(), {.NewCards = {&champion}}));
    EXPECT_FALSE(
        game.WaitFor<Views::NewCardPresentationStateUiView>().ChampionDetailsCardView().ProgressBar().IsActive());
}

TEST_F(RewardScreensTest, AHandPointsAtASingleCardThatWaitsForATap)
{
    Present({Owed({{Stranger("RareRarity").upgradeCurrency, 1}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    game.WaitUntil([this] { return game.Find<Views::TutorialHandUiView>(); });
    TapTheFoot(game);
    game.WaitFor<Views::NewCardPresentationStateUiView>();
    EXPECT_FALSE(game.Find<Views::TutorialHandUiView>());
}

TEST_F(RewardScreensTest, ATapWhileCardsTurnShowsThemAsTheyEnd)
{
    const auto& champions = Catalogs().ChampionsCatalog->entries;
    const auto known = std::ranges::find_if(
        champions, [this](const auto* champion) { return Logic::IsChampionObtained(Player(), champion->id); });
    Give((*known)->upgradeCurrency, 1);
    Present({Owed({{(*known)->upgradeCurrency, 50}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    TapTheFoot(game);
    const auto& card = game.WaitFor<Views::GridRewardCardUiView>();
    game.WaitUntil([&] { return card.WasIntroAlreadyPlayed(); });
    EXPECT_FALSE(card.WasAlreadyRevealed());
    TapTheFoot(game);
    EXPECT_TRUE(card.WasAlreadyRevealed());

    const auto& progress = game.WaitFor<Views::CardProgressUiView>();
    EXPECT_EQ(progress.property("upgradeArrow").value<Host::SceneObject*>()->scale(), 1);
}

}

}
