/*
 * Checks the reward screen after a tournament battle: what its cards say, what a selection marks
 * on the board, what a claim pays and what new offers cost. A test shows a board, fixes the offers
 * through the static list LockedRewardData::Rewards, then taps cards and buttons and compares the
 * views with the player's data. ShowBoard must come before Offer, because Offer changes the step
 * of the tournament that the board has set up. The fixture empties the list again, so no offer
 * reaches the next test.
 */
#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactViewConfig.h"
#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Data/Battles/BattleRewardData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/PreparedBattle.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PowerLevel/BoostTexts.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/ChampionRewardUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

using enum Data::BattleRewardType;

// GoogleTest creates a new fixture, and with it a new game, for each test. The reward list is
// static and would outlive them.
class BattleRewardTest : public testing::Test
{
protected:
    ~BattleRewardTest() override { Data::LockedRewardData::Rewards.clear(); } // needed if a test fails early

    // Shows the board of a tournament. If no champions are given, the player has ten mixed champions.
    void ShowBoard(std::vector<std::string> champions = {})
    {
        ShowPreparedBattle(game, {.tournamentTypeId = "classic", .champions = std::move(champions)});
    }

    // Offers these rewards, as after a battle.
    void Offer(std::vector<Data::LockedRewardData> rewards)
    {
        Data::LockedRewardData::Rewards = std::move(rewards); // The next reward screen empties this list.
        // The resume state leads to the screen of the current step, so the step must be set before
        // the state is presented.
        game.Player().CurrentTournament()->Step = Data::TournamentStep::BattleReward;
        game.Present(Controllers::NewTournamentResumeState);
        game.WaitFor<Views::BattleRewardStateUiView>();
        game.WaitUntilAtRest(); // until the cards are dealt
    }

    // Offers rewards that the player can replace with others, for some gems.
    void OfferRandomRewards(int gems)
    {
        ShowBoard();
        game.Context().Application.OnboardingContext.UnlockShopEntryPoint(); // The button appears with the shop.
        game.Player().Currencies.At("PremiumCurrency")->SetBalance(gems);
        game.Player().Army->Artifacts = {}; // One of the artifacts would make new offers free.
        // The empty list names no rewards, so the game chooses the offers itself.
        Offer({});
    }

    void Select(int card) { game.Tap(*At(game.Find<Views::BattleRewardStateUiView>()->RewardCards(), card)); }

    // Returns the names of the offered champions and artifacts.
    std::set<std::string> ShownOffers() const
    {
        std::set<std::string> names;
        for (const QObject* card : game.Find<Views::BattleRewardStateUiView>()->RewardCards())
        {
            // A property that the face lacks gives an empty QVariant and thus a null pointer. So
            // champion cards and artifact cards can go through the same loop, and a card adds just
            // the text it has.
            const auto* face = card->property("rewardCardBase").value<QObject*>();
            for (const char* part : {"cardNameText", "artifactTitle"})
                if (const auto* name = face->property(part).value<Host::TextComponent*>())
                    names.insert(name->Text());
        }
        return names;
    }

    // The mark is an animation of the hero's figure, so the hero counts as marked as long as its
    // director plays. Without a hero on the screen, the result is false.
    bool IsHeroMarked() const
    {
        return std::ranges::any_of(game.FindAll<Views::HeroWorldView>(), [](const QObject* hero)
            { return hero->property("rewardSelectedDirector").value<Host::Director*>()->IsPlaying(); });
    }

    PlayedGame game;
};

TEST_F(BattleRewardTest, ASelectedRewardMarksTheCharactersThatItHelps)
{
    // One champion for each outcome: the ring and the new knight both help the LavaKnight, the
    // EmpireRanger shares only the Empire with the new knight, and the ForestPriest must stay
    // unmarked throughout.
    ShowBoard({"EmpireRanger", "LavaKnight", "ForestPriest"});

    Offer({{"OathRing", Artifact, 1}, {"MarshalBaton", Artifact, 1}});
    Select(0);
    EXPECT_EQ(MarkedChampions(game), std::set<std::string>{"LavaKnight"}) << "The ring helps knights.";
    EXPECT_FALSE(IsHeroMarked());
    Select(1);
    EXPECT_EQ(MarkedChampions(game), std::set<std::string>()) << "The baton helps only the hero.";
    EXPECT_TRUE(IsHeroMarked());
    Select(0);
    EXPECT_FALSE(IsHeroMarked()) << "The ring is an artifact for champions.";

    Offer({{"EmpireKnight", Champion, 1}});
    Select(0);
    EXPECT_EQ(MarkedChampions(game), (std::set<std::string>{"EmpireRanger", "LavaKnight"}))
        << "The new champion forms synergies with champions of the Empire and with knights.";
    game.Tap("Choose");
    game.WaitUntilGone<Views::BattleRewardStateUiView>();
    EXPECT_EQ(MarkedChampions(game), std::set<std::string>()) << "The marks disappear after the choice.";
}

TEST_F(BattleRewardTest, EachCardNamesItsReward)
{
    ShowBoard();
    Offer({{"OathRing", Artifact, 1}, {"EmpireKnight", Champion, 3}});
    EXPECT_EQ(ShownOffers(), (std::set<std::string>{"Ring of Oaths", "Sunhold Knight"}));
}

TEST_F(BattleRewardTest, OnlyTheSelectedCardCanBeClaimed)
{
    ShowBoard();
    Offer({{"OathRing", Artifact, 1}, {"EmpireKnight", Champion, 3}});
    const auto cards = game.Find<Views::BattleRewardStateUiView>()->RewardCards();
    const auto canBeClaimed = [&](int card)
    { return At(cards, card)->property("claimRewardButton").value<Host::SceneObject*>()->IsActive(); };
    Select(0);
    EXPECT_TRUE(canBeClaimed(0));
    Select(1);
    EXPECT_TRUE(canBeClaimed(1));
    EXPECT_FALSE(canBeClaimed(0)) << "The player has selected another card.";
}

TEST_F(BattleRewardTest, ASecondCopyOfAnArtifactHasABetterEffect)
{
    ShowBoard();
    const auto& banner = Need(game.Context().Application.Catalogs.ArtifactsCatalog->GetEntry("Banner"));
    const auto& look = *game.resources.LoadAsset<Config::ArtifactViewConfig>(banner.viewConfig);
    // The player owns one copy and is offered one more: 1 + 1 = 2 copies, which is the tier that
    // the expected text is built for. The text comes from the game's own configuration, so a new
    // wording does not break the test.
    game.Player().Army->Artifacts = {New<Data::ArtifactData>("Banner", 1)};
    Offer({{"Banner", Artifact, 1}});
    EXPECT_TRUE(game.Shows(Logic::GetArtifactRewardDescription(look, /*tier=*/2)))
        << "Two copies reach the second tier.";
}

TEST_F(BattleRewardTest, ASelectedArtifactAppearsOnTheBoard)
{
    ShowBoard();
    Offer({{"OathRing", Artifact, 1}});
    const auto& panel = game.Find<Views::TournamentStateUiView>()->ArtifactPanelUiView();
    const auto artifactsBefore = panel.GetNumberOfUiViews();
    Select(0);
    EXPECT_EQ(panel.GetNumberOfUiViews(), artifactsBefore + 1);
}

TEST_F(BattleRewardTest, NewOffersCostWhatTheirButtonShows)
{
    OfferRandomRewards(/*gems=*/1000);
    const auto gems = [&] { return Logic::GetCurrencyBalance(game.Player(), "PremiumCurrency"); };
    for (const int price : {5, 10}) // The price doubles each time.
    {
        const auto& button = *game.Find<Views::ReRollUiView>()->Find<Views::ButtonComponent>();
        // The spaces around the number matter: the search for 5 must not succeed on a price of 15
        // or 50.
        EXPECT_NE(button.Text().find(Format(" {0} ", price)), std::string::npos) << button.Text();
        const int gemsBefore = gems();
        const std::set<std::string> offersBefore = ShownOffers();
        game.Tap(button);
        // A tap that got through would start another paid exchange. In the first round, the player
        // would then lose 5 + 10 = 15 gems instead of 5.
        for (int quickTap = 0; quickTap < 3; ++quickTap) // Until the new cards are dealt, further taps do nothing.
        {
            game.test.Tap(button);
            game.Step(0.05);
        }
        game.WaitUntilAtRest(); // until the new cards are dealt
        EXPECT_EQ(gemsBefore - gems(), price);
        EXPECT_NE(ShownOffers(), offersBefore) << "The cards must show the new offers.";
    }
}

TEST_F(BattleRewardTest, NewOffersWithoutGemsLeadToTheShop)
{
    OfferRandomRewards(/*gems=*/0);
    game.Tap(*game.Find<Views::ReRollUiView>()->Find<Views::ButtonComponent>());
    EXPECT_EQ(game.Screen(), "ShopGoldGemState");
}

TEST_F(BattleRewardTest, GoldReplacesCardsThatTheChampionDoesNotNeed)
{
    ShowBoard();
    constexpr int CardsForAllLevels = 100000;
    Logic::ApplicationContext& application = game.Context().Application;
    // With these cards, the champion needs no more for its upgrades, so the five offered cards are
    // worth gold. They must be given before the offer is shown, since the card already names the
    // amount.
    application.Banker.GiveCurrency(
        {application.Catalogs.ChampionsCatalog->GetEntry("EmpireKnight")->upgradeCurrency, CardsForAllLevels});
    Offer({{"EmpireKnight", Champion, 5}});
    const auto gold = [&] { return Logic::GetCurrencyBalance(game.Player(), "SoftCurrency"); };
    const int goldBefore = gold();
    const auto* offeredGold =
        game.Find<Views::ChampionRewardUiView>()->property("currencyText").value<Host::TextComponent*>();
    // Copies the text now, because the card is gone after the claim.
    const std::string offer = offeredGold->Text();

    Select(0);
    game.Tap("Choose");
    game.WaitUntilGone<Views::BattleRewardStateUiView>();
    // Without this check, a card that says 0 and pays 0 would pass the comparison below.
    EXPECT_GT(gold(), goldBefore);
    EXPECT_EQ(std::to_string(gold() - goldBefore), offer);
}

}

}
