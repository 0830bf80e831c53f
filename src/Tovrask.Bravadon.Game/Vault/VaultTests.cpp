#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Controllers/MessageBoxes/MessageBoxFactory.h"
#include "Tovrask.Bravadon.Controllers/Vault/VaultScreens.h"
#include "Tovrask.Bravadon.Data/Vault/VaultData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/Purchasing/InAppPurchaseHandlerFactory.h"
#include "Tovrask.Bravadon.Views/LocalStore/PurchaseDialogUiView.h"
#include "Tovrask.Bravadon.Views/Vault/VaultPurchaseStateUiView.h"
#include "Tovrask.Bravadon.Views/Vault/VaultStateWorldView.h"

namespace Tovrask::Bravadon::Game
{

namespace
{

using Screen = Views::VaultStateUiView;
using Popup = Views::VaultPurchaseStateUiView;

class VaultTest : public RewardsTest
{
protected:
    VaultTest()
    {
        Context().Application.OnboardingContext.UnlockShopEntryPoint();
        Context().Application.OnboardingContext.UnlockVaultEntryPoint();
    }

    Data::VaultInterestData& Stored() const { return *Player().Vault->StoredVaultInterest; }

    static constexpr int StoredGems = 150;
    static constexpr int MilestoneGems = 105; // 100 for any hoard, and 5 for a vault that is 40 % full

    // Each of the four kinds of goods fills a quarter of the vault.
    void OpenHalfFull()
    {
        Stored().SoftCurrency = 5000;          // the maximum
        Stored().PremiumCurrency = StoredGems; // half of the maximum
        Stored().ChampionDuplicates = 100;     // half of the maximum
        Open();
    }

    void Open()
    {
        game.Present([](Controllers::Context& context) { return Controllers::NewVaultState(context); });
        game.WaitFor<Screen>();
    }

    void OpenStandardOffer()
    {
        game.WaitUntilAtRest();
        game.Tap(game.WaitFor<Screen>(), "standardPurchasePopupButton");
    }

    void Pay() { OrderAndTap("buyButton"); }
    void CancelPayment() { OrderAndTap("cancelButton"); }

    // Returns the animation in which the dragon is chased away. The animation starts after a standard purchase.
    Host::Director& Fight()
    {
        return Need(game.WaitFor<Views::VaultStateWorldView>().property("shooDragon").value<Host::Director*>());
    }

    void LoseAllChampions()
    {
        for (const Config::ChampionCatalogEntry* champion : Catalogs().ChampionsCatalog->entries)
            Logic::SetChampionLevel(Player(), champion->id, 0);
    }

    bool HasAnyChampion() const { return Logic::CountObtainedChampions(Player(), *Catalogs().ChampionsCatalog) > 0; }

private:
    void OrderAndTap(const char* answer)
    {
        game.Tap(game.WaitFor<Popup>(), "vaultPurchaseButton");
        game.Tap(game.WaitFor<Views::PurchaseDialogUiView>(), answer);
    }
};

TEST_F(VaultTest, OpeningAddsAndExplainsTheInterestOfEarnedGold)
{
    Open();
    Give(Currencies().softCurrency, 1240);
    EXPECT_EQ(Stored().SoftCurrency, 0) << "The interest waits until the vault is opened again.";

    Open();
    game.WaitUntilAtRest();
    EXPECT_EQ(Stored().SoftCurrency, 62) << "The interest is 5 %.";
    EXPECT_TRUE(game.Shows("62")) << "The counter shows the gold in the hoard.";
    EXPECT_EQ(Player().Vault->LastShownVaultProgress->SoftCurrency, 62);
    EXPECT_EQ(Player().Vault->LastShownVaultCurrencyBarProgress->SoftCurrency, 62)
        << "The panel on the home screen continues from this value.";

    game.Tap(game.WaitFor<Screen>(), "softCurrencyCounter");
    game.WaitForScreen("TooltipState"); // explains the interest
}

TEST_F(VaultTest, ScreensShowTheHoardAndThePrices)
{
    const std::string standardPrice = "$4.99";
    const std::string premiumPrice = "$14.99";
    OpenHalfFull();
    game.WaitUntilAtRest();
    Screen& screen = game.WaitFor<Screen>();
    EXPECT_TRUE(ShowsAll(screen, {"50% full", /*gold*/ "5000", /*gems*/ "150", /*cards*/ "100"}));
    EXPECT_TRUE(ShowsAll(*screen.property("standardPurchasePopupButton").value<Host::SceneObject*>(), {standardPrice}));
    EXPECT_TRUE(ShowsAll(*screen.property("premiumPurchasePopupButton").value<Host::SceneObject*>(), {premiumPrice}));

    game.Tap(screen, "standardPurchasePopupButton");
    Popup& standard = game.WaitFor<Popup>();
    EXPECT_TRUE(ShowsAll(standard, {standardPrice, "5000", "150", "100"}));

    game.Tap(standard, "premiumPurchasePopupButton");
    game.WaitUntilGone<Views::VaultStandardPurchaseStateUiView>();
    EXPECT_TRUE(ShowsAll(game.WaitFor<Popup>(), {premiumPrice, "15000", "450", "300"}))
        << "The premium purchase gives three times the hoard.";
}

TEST_F(VaultTest, MilestonesExplainHowFullTheHoardMustBe)
{
    Open();
    game.WaitUntilAtRest();
    const std::pair<size_t, const char*> explanations[] = {
        {0, "This always comes with the hoard."},
        {1, "Fill the hoard to 20%, and this comes with it."},
    };
    for (const auto& [milestone, explanation] : explanations)
    {
        game.Tap(*game.FindAll<Views::VaultMilestoneUiView>().at(milestone));
        game.WaitForScreen("TooltipState");
        EXPECT_TRUE(game.Shows(explanation)) << explanation;
        game.PressBack();
    }
}

TEST_F(VaultTest, OnlyAPaidPurchaseGivesTheHoard)
{
    OpenHalfFull();
    const int gems = Gems();

    OpenStandardOffer();
    CancelPayment();
    game.WaitUntilGone<Popup>();
    EXPECT_EQ(Gems(), gems);
    EXPECT_EQ(Stored().PremiumCurrency, StoredGems);

    OpenStandardOffer();
    Pay();
    game.WaitFor<Views::RewardGridStateUiView>();
    game.PressBack(); // skips the other presents, which the player already owns
    game.WaitForHome();
    EXPECT_EQ(Gems(), gems + StoredGems + MilestoneGems);
    EXPECT_EQ(Stored().PremiumCurrency, 0);
}

TEST_F(VaultTest, RewardsWithANewChampionLeadHome)
{
    LoseAllChampions(); // so that the cards in the hoard give new champions
    OpenHalfFull();
    OpenStandardOffer();
    Pay();
    game.WaitFor<Views::RewardGridStateUiView>();
    EXPECT_TRUE(HasAnyChampion()) << "The hoard contains a new champion.";

    TapThroughRewards();
    game.WaitForHome();
}

TEST_F(VaultTest, AnEmptyHoardIsNotForSale)
{
    Open();
    game.WaitUntilAtRest();
    game.Tap(game.WaitFor<Screen>(), "standardPurchasePopupButton");
    game.Tap(game.WaitFor<Screen>(), "premiumPurchasePopupButton");
    game.WaitUntilAtRest();
    EXPECT_EQ(game.Screen(), "VaultState") << "The buttons open no offer.";
}

TEST_F(VaultTest, AnEmptiedVaultIsNotSoldAgain)
{
    OpenHalfFull();
    game.WaitUntilAtRest();
    game.Tap(game.WaitFor<Screen>(), "premiumPurchasePopupButton");
    Popup& popup = game.WaitFor<Popup>();

    // While the popup is open, an earlier purchase is completed and empties the vault.
    Store::InAppPurchaseData earlier;
    earlier.IapId = "com.fennickworks.glimmerfall.vault.standard_005";
    Context().InAppPurchaseHandlerFactory.Buy(earlier);
    game.Tap(game.WaitFor<Views::PurchaseDialogUiView>(), "buyButton");
    game.WaitUntil([this] { return Stored().PremiumCurrency == 0; }, "the hoard");

    game.Tap(popup, "vaultPurchaseButton");
    game.WaitUntilGone<Popup>();

    EXPECT_FALSE(game.Find<Views::PurchaseDialogUiView>()) << "The player is not asked to pay.";
    const auto* emptyNote = game.WaitFor<Screen>().property("vaultEmptyTextBox").value<Host::SceneObject*>();
    EXPECT_TRUE(emptyNote->IsActive()) << "The screen says that the vault is empty.";
}

// After a purchase, the dragon is chased away. The rewards open at the end of this fight.
TEST_F(VaultTest, RewardsOpenEvenIfTheFightNeverEnds)
{
    OpenHalfFull();
    Host::Director& fight = Fight();
    OpenStandardOffer();
    Pay();
    game.WaitUntil([&] { return fight.IsPlaying(); }, "the fight");
    fight.PauseAt(/*seconds=*/1);

    game.WaitFor<Views::RewardGridStateUiView>();
}

// After a purchase, the dragon is chased away. The rewards open at the end of this fight.
TEST_F(VaultTest, RewardsOpenAfterAnInterruptingMessage)
{
    OpenHalfFull();
    Host::Director& fight = Fight();
    OpenStandardOffer();
    Pay();

    // A message covers the vault when the fight ends.
    const auto isNearlyOver = [&] { return fight.IsPlaying() && fight.Time() > fight.Duration() - 0.2; };
    game.WaitUntil(isNearlyOver, "the end of the fight");
    game.Push(&Controllers::MessageBoxFactory::CreateFriendLimitReachedMessage);
    game.WaitForScreen("MessageBoxState");
    game.PressBack();

    game.WaitFor<Views::RewardGridStateUiView>();
}

TEST_F(VaultTest, TheStandardOfferLeadsToThePremiumPurchase)
{
    OpenHalfFull();
    const int gems = Gems();
    game.Tap(game.WaitFor<Screen>(), "standardPurchasePopupButton");
    game.Tap(game.WaitFor<Popup>(), "premiumPurchasePopupButton");
    game.WaitUntilGone<Views::VaultStandardPurchaseStateUiView>();
    Pay();

    game.WaitFor<Views::RewardGridStateUiView>();
    TapThroughRewards();
    game.WaitForHome();
    EXPECT_EQ(Gems(), gems + 3 * StoredGems + MilestoneGems) << "The premium purchase gives three times the hoard.";
    EXPECT_TRUE(Player().NumberOfChestsOpened.TryGet("VaultChest")) << "It also gives the dragon's chest.";
}

}

}
