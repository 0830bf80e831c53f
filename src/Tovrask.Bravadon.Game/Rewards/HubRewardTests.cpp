/*
 * Checks the rewards that fly across the home screen or the tournament board after the player has
 * won them. The player's data changes at once, and an entry in HubRewardQueue makes the next
 * screen play the flight, so the display lags behind the data until the landing. Tests therefore
 * fill the queue, present the screen, wait for the take-off, wait for the landing and then compare
 * the display with the data. The queue must be filled before the screen is presented.
 */
#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/CurrenciesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Game/Testing/PreparedBattle.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Currencies/Banker.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Rewards/RewardClaiming.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Navigation/CurrencyHolderUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/HubRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

class HubRewardTest : public testing::Test
{
protected:
    void SetUp() override { game.WaitForHome(); }

    const Config::Catalogs& Catalogs() const { return game.Context().Application.Catalogs; }

    // Needs both steps: ClaimReward changes the player's balance, and EnqueueHubReward only adds
    // the flight that shows the change. For 120 gold, Gold() rises by 120 at once, while
    // ShownGold() rises only at the landing.
    void Win(const Config::CurrencyCatalogEntry* currency, int amount)
    {
        const Data::CurrencyData reward(currency, amount);
        Logic::ClaimReward(game.Player(), game.Context().Application.Banker, reward);
        Logic::EnqueueHubReward(game.Player(), Logic::GetHubReward(reward));
    }

    // Waiting for the first flight gives the later checks their meaning. Without it,
    // WaitForLanding could return before the reward screen has even appeared.
    void WaitForTakeOff()
    {
        game.WaitUntil([this] { return game.Find<Views::CollectAnimationComponent>(); });
    }

    // Waits until all rewards have landed and the player can use the screen again.
    void WaitForLanding()
    {
        const DateTime start = DateTime::UtcNow();
        game.WaitUntilGone<Views::HubRewardStateUiView>();
        EXPECT_LT((DateTime::UtcNow() - start).TotalSeconds(), 4)
            << "If the game does not notice the end of a flight or effect, the player must wait for 20 seconds.";
    }

    int Gold() const { return Logic::GetCurrencyBalance(game.Player(), "SoftCurrency"); }

    // Reads the number from the screen, in contrast to Gold(), which reads the player's data. The
    // text must begin with the plain digits of the amount, because stoi stops at the first other
    // character.
    int ShownGold() const
    {
        for (const auto* holder : game.FindAll<Views::CurrencyHolderUiView>())
            if (holder->CurrencyId() == "SoftCurrency")
                return std::stoi(holder->property("amountText").value<Host::TextComponent*>()->Text());
        throw KeyNotFoundException("The screen does not show the player's gold.");
    }

    // The champion must have a card on the screen, because the search result is dereferenced
    // directly. A hidden card is found as well, which RewardsAppearWhenTheyLand relies on.
    const Views::ChampionCardUiView& CardOf(const std::string& championId) const
    {
        const auto cards = game.FindAll<Views::ChampionCardUiView>();
        return **std::ranges::find(cards, championId, &Views::ChampionCardUiView::ChampionId);
    }

    PlayedGame game;
};

TEST_F(HubRewardTest, RewardsAppearWhenTheyLand)
{
    const int gold = Gold();
    Win(Catalogs().CurrenciesCatalog->softCurrency, 120);
    Win(Catalogs().ChampionsCatalog->GetEntry("IceKnight")->upgradeCurrency, 1);
    Win(Catalogs().HeroesCatalog->GetEntry("EmpireHero")->upgradeCurrency, 1);
    // The currency bar does not show battle points, so they fly to the hero.
    Win(Catalogs().CurrenciesCatalog->battlePointsCurrency, 5);
    game.Present(Controllers::NewHomeState);

    WaitForTakeOff();
    EXPECT_EQ(ShownGold(), gold) << "The new gold has not landed yet.";
    EXPECT_FALSE(CardOf("IceKnight").IsVisible());
    EXPECT_FALSE(game.IsReady()) << "The player cannot tap anything while rewards fly.";

    WaitForLanding();
    game.WaitUntilAtRest();
    EXPECT_EQ(ShownGold(), gold + 120);
    EXPECT_TRUE(CardOf("IceKnight").IsVisible());
    EXPECT_TRUE(game.Player().HubRewardQueue.empty()) << "No reward may fly again.";
}

TEST_F(HubRewardTest, AnUnknownRewardDoesNotStopTheOthers)
{
    const int gold = Gold();
    const auto unknown = std::make_shared<Data::HubCurrencyReward>();
    // The unknown reward is first in the queue, so the gold behind it lands only if the game gets
    // past the failure.
    unknown->CurrencyId = "Seashells";
    Logic::EnqueueHubReward(game.Player(), unknown);
    Win(Catalogs().CurrenciesCatalog->softCurrency, 120);
    game.Present(Controllers::NewHomeState);

    WaitForTakeOff();
    WaitForLanding();
    game.WaitUntilAtRest();
    EXPECT_EQ(ShownGold(), gold + 120);
    EXPECT_EQ(game.TakeReports("No CurrencyCatalogEntry"), 1) << "The unknown reward must be reported.";
    EXPECT_TRUE(game.Player().HubRewardQueue.empty());
}

TEST_F(HubRewardTest, AMessageCanBeClosedWhileRewardsFly)
{
    const int gold = Gold();
    Win(Catalogs().CurrenciesCatalog->softCurrency, 120);
    game.Present(Controllers::NewHomeState);
    // The message must come after the take-off, so that it opens and closes during the flight. It
    // is pushed directly, since the player cannot tap anything at this time.
    WaitForTakeOff();
    game.Push([](Controllers::Context& context)
        { return Controllers::MessageBoxFactory::CreateKickedFromGuildMessage(context); });
    game.WaitForScreen("MessageBoxState");
    game.PressBack();
    WaitForLanding();
    EXPECT_EQ(game.Screen(), "HomeState") << "The message has closed, too.";
    EXPECT_EQ(ShownGold(), gold + 120);
}

TEST_F(HubRewardTest, ArtifactsLandInTheirPanel)
{
    // An entry holds the artifact's id, its effect for the failure trace, and the number of
    // recruits that the board should announce. The order matters: ChaosStone replaces the
    // artifacts from the earlier rounds, so it comes last, and the Whetstone must be there before
    // it.
    const std::tuple<const char*, const char*, int> artifacts[] = {
        {"Whetstone", "gives all champions critical hits", 0},
        {"LionHelm", "gives all champions health and attack", 0},
        {"MarshalBaton", "strengthens the hero", 0},
        {"WarTent", "makes room for another champion", 1},
        {"ChaosStone", "transforms all artifacts", 0},
    };
    ShowPreparedBattle(game);
    // ChaosStone replaces artifacts with those of the unlocked leagues. This league does not have the Whetstone.
    game.Player().League->UnlockedLeagues = {"ForestLeague"};
    for (const auto& [id, effect, newPlaces] : artifacts)
    {
        SCOPED_TRACE(Format("{0} {1}", id, effect));
        Logic::AddAndShowArtifact(game.Player(), Catalogs(), id, /*startPosition=*/{});
        game.Present([](Controllers::Context& context) { return NewTournamentState(context); });
        WaitForTakeOff();
        const Views::TournamentStateUiView& board = *game.Find<Views::TournamentStateUiView>();
        int announcedPlaces = 0;
        // Subscribes between take-off and landing, since the announcement comes with the landing.
        // The counter is declared first, so it outlives the subscription whose handler refers to
        // it.
        const Subscription announcement =
            board.HubArtifactRewardUiView().OnRequestChampionCounterUpdate.Subscribe([&] { ++announcedPlaces; });
        WaitForLanding();

        EXPECT_EQ(Logic::GetArtifactCount(game.Player().Army->Artifacts, id), 1);
        EXPECT_EQ(board.ArtifactPanelUiView().GetNumberOfUiViews(), game.Player().Army->Artifacts.size());
        EXPECT_EQ(announcedPlaces, newPlaces) << "The board shows a recruit with +1 for each new place.";
    }
    EXPECT_EQ(Logic::GetArtifactCount(game.Player().Army->Artifacts, "Whetstone"), 0) << "ChaosStone has replaced it.";
}

}

}
