/*
 * Checks the screens that show presents to the player: chests, grids of cards that flip, and the
 * presentation of new champions. The helper Present grants the goods first and then starts a
 * RewardSequence, which shows the presents one after another and reports its end through a
 * callback that counts in finished. Goods therefore arrive before the first screen, and tests
 * compare balances from before and after to see that tapping and skipping neither lose nor repeat
 * a reward. New champions also pass through the player's NewChampionsQueue, which their
 * presentation empties.
 */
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
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Controllers::RewardSequence;

class RewardScreensTest : public RewardsTest
{
protected:
    // Returns the first match in the order of the catalog. Until the player obtains that champion,
    // another call with the same rarity returns the same one, so tests that need two new champions
    // ask for two rarities.
    const Config::ChampionCatalogEntry& FindNewChampion(const char* rarity) const
    {
        for (const Config::ChampionCatalogEntry* champion : Catalogs().ChampionsCatalog->entries)
        {
            if (champion->rarity->id == rarity && !Logic::IsChampionObtained(Player(), champion->id))
                return *champion;
        }
        throw KeyNotFoundException("The player has all champions of this rarity.");
    }

    // A present that the player has not received yet. All its goods are shown on one screen.
    static std::shared_ptr<Data::GridRewardPresent> NewGoods(
        std::vector<std::pair<const Config::CurrencyCatalogEntry*, int>> goods)
    {
        const auto present = std::make_shared<Data::GridRewardCurrencyPresent>();
        for (const auto& [currency, amount] : goods)
            present->Rewards.Add(New<Data::CurrencyData>(currency, amount));
        return present;
    }

    // Rewards stays empty here, which marks the chest as not opened yet. Granting then opens it.
    // BackKeySkipsScreensButNoRewards fills Rewards beforehand to get the opposite.
    std::shared_ptr<Data::GridRewardChestPresent> NewGoldChest() const
    {
        const auto present = std::make_shared<Data::GridRewardChestPresent>();
        present->Chest = Catalogs().ChestsCatalog->GetEntry("GoldChest");
        return present;
    }

    // Gives the presents, and then shows them one after another.
    void Present(const Controllers::Presents& presents)
    {
        // The screens only show what was granted here, so this must run first. Presents that are
        // marked as already rewarded, and chests that already have content, give nothing again.
        Logic::GrantWhatIsOwed(presents, Player(), Context().Application);
        // The callback counts the end and then returns to the root screen, from which a test can
        // start the next sequence, as CardsOfANewHeroAreMarkedOnce does.
        RewardSequence::Start(Context(), Machine(), presents, {.source = Data::RewardSource::News},
            [this] { ++finished, Machine().PopToRoot(); });
    }

    // How far the swaying animations of the cards have progressed. Cards that move in the same way count once.
    std::set<double> FindDifferentSwayTimes() const
    {
        // Equal times fall together in the set: two cards in step give one entry, two cards out of
        // step give two.
        std::set<double> times;
        for (Views::GridRewardCardUiView* card : game.FindAll<Views::GridRewardCardUiView>())
        {
            for (Host::ISceneObject* part : card->Children())
            {
                // Only animations that start by themselves count as swaying. Other children, and
                // animations that something else has to start, are left out.
                const auto* timeline = dynamic_cast<Host::Director*>(part);
                if (timeline && timeline->playsWhenEnabled)
                    times.insert(timeline->Time());
            }
        }
        return times;
    }

    int finished = 0; // how often all presents have been shown
};

TEST_F(RewardScreensTest, AChestGivesItsRewardsOnce)
{
    const int gold = Gold();
    Present({NewGoldChest()});
    game.WaitFor<Views::ChestStateUiView>();
    EXPECT_TRUE(game.Shows("Golden chest"));
    const int goldWithChest = Gold();
    EXPECT_GT(goldWithChest, gold) << "The rewards are given at once, so the player cannot lose them by leaving.";

    TapThroughRewards();
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(Gold(), goldWithChest) << "The rewards must not be given again.";
    // The count is 1 after granting and must still be 1 after the chest was opened on the screen.
    EXPECT_EQ(*Player().NumberOfChestsOpened.TryGet("GoldChest"), 1);
}

TEST_F(RewardScreensTest, ChestCardsFlipSeparately)
{
    Present({NewGoldChest()});
    game.Tap(game.WaitFor<Views::ChestStateUiView>(), "tapToOpenButton");
    game.WaitFor<Views::GridRewardCardUiView>();
    game.WaitUntilAtRest();

    const auto cards = game.FindAll<Views::GridRewardCardUiView>();
    game.Tap(*cards[0]);
    // The wait gives a wrong joint flip time to show. Directly after the tap, the second card
    // would look untouched in either case.
    game.WaitUntil([&] { return cards[0]->WasAlreadyRevealed(); });
    EXPECT_FALSE(cards[1]->WasIntroAlreadyPlayed()) << "This card must not flip before it is tapped.";
}

TEST_F(RewardScreensTest, EachCardShowsWhatThePlayerGets)
{
    const auto* const cardsOfKnight = Catalogs().ChampionsCatalog->GetEntry("EmpireKnight")->upgradeCurrency;
    // The two cards that the player already has make the total differ from the present: 2 + 5 = 7
    // cards, shown as 7 / 4. The gold card instead shows the amount of the present, 1200.
    Give(cardsOfKnight, 2);
    Present({NewGoods({{cardsOfKnight, 5}, {Currencies().softCurrency, 1200}})});
    auto& rewards = game.WaitFor<Views::RewardGridStateUiView>();
    TapTheFoot(game); // turns the cards over
    game.WaitUntilAtRest();

    EXPECT_TRUE(ShowsAll(rewards, {"Sunhold Knight", "sprites/portraits/EmpireKnight.svg", "7 / 4"}))
        << "The knight now has seven cards, and needs four for the next level.";
    EXPECT_TRUE(ShowsAll(rewards, {"Gold", "sprites/currencies/GoldPile.svg", "1200"}));
}

TEST_F(RewardScreensTest, CardsDoNotSwayTogether)
{
    Present({NewGoods({{Currencies().softCurrency, 1}, {Currencies().premiumCurrency, 1}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    EXPECT_EQ(FindDifferentSwayTimes().size(), 2u) << "The two cards must not move in the same way.";
}

TEST_F(RewardScreensTest, AllPresentsAreGivenAtOnce)
{
    const int gems = Gems();
    Present(
        {NewGoods({{Currencies().softCurrency, 1}}), NewGoods({{Currencies().premiumCurrency, 7}}), NewGoldChest()});
    game.WaitFor<Views::RewardGridStateUiView>(); // shows the first present

    // The player must lose nothing by closing the game now.
    EXPECT_EQ(Gems(), gems + 7);
    // The chest is the third present and its screen has not been reached, yet its opening is
    // already counted.
    EXPECT_TRUE(Player().NumberOfChestsOpened.TryGet("GoldChest"));
}

TEST_F(RewardScreensTest, AMessageDelaysTheNextPresent)
{
    Present({NewGoods({{Currencies().softCurrency, 1}}), NewGoods({{Currencies().premiumCurrency, 1}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    game.WaitUntilAtRest();
    // The message comes right after this tap, at the moment when the sequence is about to show the
    // second present.
    game.Tap(Need(game.Find<Views::RewardGridUiView>()), "tapToContinueButton");
    game.Push(&Controllers::MessageBoxFactory::CreateFriendLimitReachedMessage);
    game.WaitForScreen("MessageBoxState");
    // Lets a second pass, in which a present that does not wait could cover the message.
    Pass(1);
    EXPECT_EQ(game.Screen(), "MessageBoxState") << "The next present must not cover the message.";

    game.PressBack();
    TapThroughRewards();
    EXPECT_EQ(finished, 1);
}

TEST_F(RewardScreensTest, BackKeySkipsScreensButNoRewards)
{
    // The player has already received the content of this chest.
    const auto openedChest = NewGoldChest();
    openedChest->Rewards = {{.CurrencyData = New<Data::CurrencyData>(Currencies().softCurrency, 5)}};

    const auto sevenGems = NewGoods({{Currencies().premiumCurrency, 7}});

    // The player already has these cards, but has not seen them yet.
    const Config::ChampionCatalogEntry& newChampion = FindNewChampion("RareRarity");
    const auto givenCards = std::make_shared<Data::GridRewardCurrencyPresent>();
    givenCards->Rewards.Add(New<Data::CurrencyData>(newChampion.upgradeCurrency, 2));
    givenCards->IsAlreadyRewarded = true;
    // Gives the cards by hand, so that the player's data agrees with IsAlreadyRewarded. The
    // balance is 2 from now on, and a second grant would make it 4.
    Logic::ClaimReward(Player(), Context().Application.Banker, *givenCards->Rewards[0]);

    const int gold = Gold();
    const int gems = Gems();
    Present({openedChest, sevenGems, givenCards});
    game.WaitFor<Views::ChestStateUiView>();
    game.PressBack();
    game.WaitFor<Views::RewardGridStateUiView>(); // the gems
    game.PressBack();
    game.WaitUntilAtRest();
    // The Back key has skipped the chest and the gems. This champion has not been seen yet, so its
    // card still leads to the presentation.
    game.Tap(game.WaitFor<Views::GridRewardCardUiView>()); // the champion's card
    game.Tap(game.WaitFor<Views::NewCardPresentationStateUiView>(), "closeButton");

    game.WaitUntil([this] { return finished == 1; }, "the end of the presents");
    EXPECT_EQ(Gold(), gold) << "The content of the chest must not be given again.";
    EXPECT_EQ(Gems(), gems + 7);
    EXPECT_EQ(Balance(newChampion.upgradeCurrency), 2) << "These cards must not be given again.";
}

TEST_F(RewardScreensTest, NewChampionsArePresentedBeforeTheCardsFlip)
{
    const Config::ChampionCatalogEntry& legendary = FindNewChampion("LegendaryRarity");
    const Config::ChampionCatalogEntry& rare = FindNewChampion("RareRarity");
    // The legendary champion comes before the rare one in the list, so the order of the
    // presentations below cannot simply follow the order of the goods. Tokens, hero cards and gold
    // get no presentation here and are mixed in between.
    Present({NewGoods({{legendary.upgradeCurrency, 1}, {Currencies().tokensEntry, 30}, {rare.upgradeCurrency, 4},
        {Catalogs().HeroesCatalog->entries.back()->upgradeCurrency, 3}, {Currencies().softCurrency, 1200}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    TapTheFoot(game); // reveals all cards

    // First, the rare champion is presented, and then the legendary one with a greeting.
    auto& presentation = game.WaitFor<Views::NewCardPresentationStateUiView>();
    EXPECT_TRUE(IsShown(presentation, "newCardBadge"));
    const auto& card = presentation.ChampionDetailsCardView();
    EXPECT_EQ(TextOf(card, "championNameText"), Localizer::Instance().GetText(rare.championNameKey));
    EXPECT_EQ(Player().NewChampionsQueue, std::vector{legendary.id}) << "The rarest champion is presented last.";
    game.Tap(presentation, "closeButton");
    game.WaitFor<Views::SpeechDialogStateUiView>();
    // The greeting may have several parts, so the loop taps until no dialog is left. The wait
    // after each tap lets the dialog close or go on before it is looked up again.
    while (const auto* greeting = game.Find<Views::SpeechDialogStateUiView>())
    {
        game.Tap(*greeting, "continueButton");
        game.WaitUntilReady();
    }
    game.Tap(presentation, "closeButton");
    game.WaitFor<Views::RewardGridStateUiView>();

    // Only now, the cards flip.
    const auto cards = game.FindAll<Views::GridRewardCardUiView>();
    EXPECT_TRUE(std::ranges::none_of(cards, &Views::GridRewardCardUiView::WasAlreadyRevealed));
    game.WaitUntilAtRest();
    EXPECT_TRUE(std::ranges::all_of(cards, &Views::GridRewardCardUiView::WasAlreadyRevealed));
    EXPECT_TRUE(Player().NewChampionsQueue.empty()) << "No champion may be presented again.";
    EXPECT_EQ(finished, 0);
    TapThroughRewards();
    EXPECT_EQ(finished, 1);
}

TEST_F(RewardScreensTest, QuickTapsSkipNoNewChampion)
{
    Present({NewGoods(
        {{FindNewChampion("CommonRarity").upgradeCurrency, 1}, {FindNewChampion("RareRarity").upgradeCurrency, 1}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    game.WaitUntilAtRest();
    const auto cards = game.FindAll<Views::GridRewardCardUiView>();
    game.Tap(*cards[0]);
    game.Tap(*cards[1]); // This card flips while the first champion is presented.

    game.Tap(game.WaitFor<Views::NewCardPresentationStateUiView>(), "closeButton");
    game.WaitUntilReady();
    EXPECT_TRUE(game.Find<Views::NewCardPresentationStateUiView>()) << "The second champion must be presented, too.";
    // The queue is already empty while the second champion is still on the screen, since a
    // champion leaves it when the presentation begins.
    EXPECT_TRUE(Player().NewChampionsQueue.empty());
}

TEST_F(RewardScreensTest, CardsOfANewHeroAreMarkedOnce)
{
    const Config::HeroCatalogEntry& newHero = *Catalogs().HeroesCatalog->entries.back();
    // The second round gives the same cards again. By then, the player has seen the hero's cards,
    // so the marker must be missing.
    for (const bool areFirst : {true, false})
    {
        Present({NewGoods({{newHero.upgradeCurrency, 3}})});
        game.WaitFor<Views::RewardGridStateUiView>();
        TapTheFoot(game); // turns the card over
        const auto& card = game.WaitFor<Views::CharacterRewardUiView>();
        EXPECT_EQ(IsShown(card, "newCardMarker"), areFirst);
        TapThroughRewards();
    }
}

// The presentation shows each champion at level 1.
TEST_F(RewardScreensTest, PresentationNeverSaysMaxLevel)
{
    constexpr int HighestLevel = 50;
    const Config::ChampionCatalogEntry& champion = *Catalogs().ChampionsCatalog->entries.front();
    // At this level, a card that used the player's real level would show the full bar.
    Logic::SetChampionLevel(Player(), champion.id, HighestLevel);
    Machine().PresentState(Controllers::NewNewCardPresentationState(Context(), {.NewCards = {&champion}}));
    const auto& card = game.WaitFor<Views::NewCardPresentationStateUiView>().ChampionDetailsCardView();
    EXPECT_FALSE(card.ProgressBar().IsActive()) << "This bar contains the text \"Max level\".";
}

TEST_F(RewardScreensTest, AHandPointsAtASingleChampionCard)
{
    Present({NewGoods({{FindNewChampion("RareRarity").upgradeCurrency, 1}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    // No tap comes before this, because the hand appears only if the player waits.
    game.WaitUntil([this] { return game.Find<Views::TutorialHandUiView>(); }, "the hand");
    TapTheFoot(game);
    game.WaitFor<Views::NewCardPresentationStateUiView>();
    EXPECT_FALSE(game.Find<Views::TutorialHandUiView>()) << "After the tap, the hand is no longer needed.";
}

TEST_F(RewardScreensTest, NoHandAppearsAfterAQuickTap)
{
    Present({NewGoods({{FindNewChampion("RareRarity").upgradeCurrency, 1}})});
    game.WaitFor<Views::RewardGridStateUiView>();
    TapTheFoot(game);
    game.WaitFor<Views::NewCardPresentationStateUiView>();
    Pass(5); // Without the tap, the hand would appear after three seconds.
    EXPECT_FALSE(game.Find<Views::TutorialHandUiView>());
}

TEST_F(RewardScreensTest, ATapSkipsTheRestOfTheFlip)
{
    const auto& champions = Catalogs().ChampionsCatalog->entries;
    // A champion that the player already has needs no presentation, which would interrupt the
    // flip. The player must have at least one, because the result is dereferenced.
    const auto known = std::ranges::find_if(
        champions, [this](const auto* champion) { return Logic::IsChampionObtained(Player(), champion->id); });
    Give((*known)->upgradeCurrency, 1);                     // A champion's very first cards show no progress.
    Present({NewGoods({{(*known)->upgradeCurrency, 50}})}); // enough cards for the next level
    game.WaitFor<Views::RewardGridStateUiView>();
    TapTheFoot(game);
    const auto& card = game.WaitFor<Views::GridRewardCardUiView>();
    // This is the middle of the flip: the intro has been played, but the card is not revealed.
    game.WaitUntil([&] { return card.WasIntroAlreadyPlayed(); });
    EXPECT_FALSE(card.WasAlreadyRevealed());
    TapTheFoot(game);
    // There is no wait before this check, so the tap itself must finish the flip.
    EXPECT_TRUE(card.WasAlreadyRevealed());

    const auto& progress = game.WaitFor<Views::CardProgressUiView>();
    EXPECT_EQ(progress.property("upgradeArrow").value<Host::SceneObject*>()->scale(), 1)
        << "The arrow has its full size only at the end of its animation.";
}

}

}
