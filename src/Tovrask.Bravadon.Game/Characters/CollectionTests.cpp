/*
 * Plays through the champion page, the hero page and the album as a player would, and compares
 * what the screens show with what the player owns. A test usually first sets balances or levels
 * directly in the player's data, then taps its way to a page, waits for its view and reads texts,
 * properties or icons from it. When a page is already open, most tests make such changes while
 * another screen covers it, so they also check that the page is up to date on return. Expected
 * prices, health values and names are written out as literals and must match the game's catalogs,
 * while the total number of characters is read from them.
 */
#include "Base/Format.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Controllers/Navigation/CurrencyStatusController.h"
#include "Tovrask.Bravadon.Controllers/Settings/SettingsScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Game/Testing/RewardsTest.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Views/Album/AlbumStateUiView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/SpeechDialogStateUiView.h"
#include "Tovrask.Bravadon.Views/Onboarding/TutorialHandUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

// Adds helpers but no state of its own: everything happens in the inherited game object. The
// expectations inside the helpers are not fatal, so a test goes on after one of them fails.
class CollectionTest : public RewardsTest
{
protected:
    // Gives cards of each champion and each hero.
    void SetCardsAndGold(int cards, int gold)
    {
        // Balances are set, not added, so earlier amounts do not matter. Every currency except
        // gold and prestige points receives the number of cards, even if it is not a card. For
        // example, (100, 0) leaves SoftCurrency at 0, PrestigePointsCurrency as it was, and all
        // others at 100.
        for (const auto& [id, balance] : game.Player().Currencies)
            if (id != "PrestigePointsCurrency")
                balance->SetBalance(id == "SoftCurrency" ? gold : cards);
    }

    // Counts what the catalogs contain, whether the player owns it or not. Album tests compare
    // with this number, so they still hold when characters are added.
    size_t CountCharacters() const
    {
        const Config::Catalogs& catalogs = game.Context().Application.Catalogs;
        return catalogs.HeroesCatalog->entries.size() + catalogs.ChampionsCatalog->entries.size();
    }

    // Another screen covers the current screen while the player gets something, for example with a gift code.
    void GetOnAnotherScreen(const std::function<void()>& getSomething)
    {
        // The screen is pushed on top and one press of the back button removes it again. The
        // callback must therefore not leave a further screen open, or the press would close that
        // one instead. Tests go on using references to the covered page afterwards.
        game.Push(Controllers::NewRedeemCodeState);
        getSomething();
        game.PressBack();
        game.WaitUntilAtRest();
    }

    // Reads the amount from the top bar and not from the player's data. A comparison with Gold()
    // therefore tells whether the bar has followed the data.
    int ShownGold() const
    {
        const auto& topBar = game.Context().CurrencyStatusController->UiView();
        return topBar.GetCurrencyHolderById("SoftCurrency")->CurrentAmountValue();
    }

    // The whole text must be equal, so "2" is not found in "1/2". Tags such as <sprite name=...>
    // belong to the compared text. Only texts below the view count, not the view itself.
    bool Shows(const QQuickItem& view, const std::string& text)
    {
        // Texts may still change while the screen is moving, so this waits before it collects
        // them. This is also why the method cannot be const like its neighbours.
        game.WaitUntilAtRest();
        return std::ranges::any_of(game.FindAll<Host::TextComponent>(),
            [&](const auto* shown) { return view.isAncestorOf(shown) && shown->Text() == text; });
    }

    // Taps this part and expects a tooltip with this text.
    void ExpectTooltip(const QObject& view, const char* part, const std::string& text)
    {
        game.Tap(view, part);
        EXPECT_TRUE(Shows(game.WaitFor<Views::TooltipStateUiView>(), text)) << part << " must explain: " << text;
        // The tooltip must be gone before the method returns. Otherwise the next call could find
        // this old tooltip and compare its text with the wrong title.
        game.PressBack();
        game.WaitUntilGone<Views::TooltipStateUiView>();
    }

    // Returns how many cards of the album show this part, such as a lock.
    size_t CountAlbumCardsWith(const char* part) const
    {
        return std::ranges::count_if(
            game.FindAll<Views::AlbumCardUiView>(), [&](const QObject* card) { return IsShown(*card, part); });
    }
};

TEST_F(CollectionTest, SwipesTurnThePagesOfChampions)
{
    // The Grove Keeper is the last champion of a new player. The others have level 1.
    GetOnAnotherScreen([this] { Logic::SetChampionLevel(game.Player(), "ForestPriest", 6); });
    // Find gives a null pointer if there is no such view, so it is dereferenced only where the
    // view must already be on the screen. WaitFor is used for views that are still to appear.
    game.Tap(*game.Find<Views::ChampionCardUiView>());
    const auto& details = game.WaitFor<Views::ChampionDetailsStateUiView>();
    EXPECT_TRUE(Shows(details, "1/4")) << "A new player has four champions.";

    // The finger moves 300 to the right and 10 up, so the swipe need not be exactly horizontal. It
    // must turn the page even though it starts on a button.
    game.test.Drag({200, 700}, {500, 690}); // a swipe to the right, which begins on a button
    EXPECT_TRUE(Shows(details, "4/4")) << "Before the first champion comes the last one.";
    EXPECT_TRUE(Shows(details, "Grove Keeper"));
    EXPECT_TRUE(Shows(details, "6")) << "the level of the Grove Keeper";

    // From the last page, this swipe goes forward past the end. Together with the first swipe, it
    // checks that the pages wrap around in both directions.
    game.test.Drag({500, 350}, {200, 360}); // a swipe to the left
    EXPECT_TRUE(Shows(details, "1/4"));
}

TEST_F(CollectionTest, TheBorderOfAChampionShowsItsRarity)
{
    // The player gets a legendary champion. All others are common.
    Logic::SetChampionLevel(game.Player(), "LightKnight", 1);
    // A new home screen is built after the champion was added, so that its card is there to be
    // found and tapped.
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();
    const auto cards = game.FindAll<Views::ChampionCardUiView>();
    // The search compares the result of ChampionId() of each card. The first dereference turns the
    // iterator into a pointer, the second one turns that into the card. The champion must be on
    // the home screen, because the result is not compared with the end of the list.
    game.Tap(**std::ranges::find(cards, "LightKnight", &Views::ChampionCardUiView::ChampionId));
    const auto& details = game.WaitFor<Views::ChampionDetailsStateUiView>();
    // The colour is copied before the page turns, because the same page then shows another
    // champion. If the property did not exist, both values would be invalid and equal, and the
    // test would fail instead of passing by accident.
    const QVariant legendary = details.Card().property("rarityColor");

    game.Tap(details, "nextButton");
    game.WaitUntilAtRest();
    EXPECT_NE(details.Card().property("rarityColor"), legendary) << "The next champion is common.";
}

TEST_F(CollectionTest, TooltipsExplainTheTappedDataOfAChampion)
{
    game.Tap(*game.Find<Views::ChampionCardUiView>()); // the Sunhold Knight
    auto& details = game.WaitFor<Views::ChampionDetailsStateUiView>();
    // Each entry pairs a button's name with the title its tooltip must show. The first two titles
    // depend on the champion, so they must change if another one becomes the first on the home
    // screen.
    const std::pair<const char*, const char*> titles[] = {
        {"championClassButton", "Knight"},
        {"championOriginButton", "Empire"},
        {"healthFieldButton", "Health"},
        {"attackFieldButton", "Attack"},
        {"dpsFieldButton", "Damage per second"},
        {"defenseFieldButton", "Defence"},
        {"attackRateFieldButton", "Attack speed"},
        {"rangeFieldButton", "Range"},
        {"abilityFieldButton", "Ability"},
    };
    for (const auto& [part, title] : titles)
        ExpectTooltip(details.Card(), part, title);
}

TEST_F(CollectionTest, TooltipsExplainTheTappedDataOfAHero)
{
    game.Tap(*game.Find<Views::HomeStateUiView>(), "heroButton");
    const Views::HeroInfoUiView& hero = game.WaitFor<Views::HeroDetailsStateUiView>().HeroInfo();
    ExpectTooltip(hero, "passiveAbilityButton", "Passive");
    ExpectTooltip(hero, "triggeredAbilityButton", "Ultimate");
    // The artifact's own view is passed here, because the name "button" is looked up within it.
    // The hero of a new player is still below level 3, so the tooltip tells when the artifact
    // unlocks.
    ExpectTooltip(hero.Artifacts().GetArtifactView("Banner"), "button", "Unlocks at hero level 3.");
}

TEST_F(CollectionTest, ChampionsAndHeroesHaveTheirOwnPictures)
{
    auto& card = *game.Find<Views::ChampionCardUiView>(); // the Sunhold Knight
    EXPECT_TRUE(ShowsAll(
        card, {"sprites/portraits/EmpireKnight.svg", "sprites/symbols/Knight.svg", "sprites/symbols/Empire.svg"}));
    // The pictures of the home screen are checked before the tap on the card opens another page
    // over it.
    auto& heroAtHome = game.Find<Views::HomeStateUiView>()->HubUiView().HeroDetailsUiView();
    EXPECT_TRUE(ShowsAll(heroAtHome, {"sprites/portraits/EmpireHero.svg"}));

    game.Tap(card);
    auto& details = game.WaitFor<Views::ChampionDetailsStateUiView>();
    EXPECT_TRUE(ShowsAll(details, {"sprites/characters/EmpireKnightFull.svg"}));
}

TEST_F(CollectionTest, AHerosPageShowsRarityPriceAndAbilities)
{
    SetCardsAndGold(/*cards=*/100, /*gold=*/1000);
    game.Tap(*game.Find<Views::HomeStateUiView>(), "heroButton");
    const auto& details = game.WaitFor<Views::HeroDetailsStateUiView>();
    EXPECT_TRUE(Shows(details, "Common"));
    EXPECT_TRUE(Shows(details, "100 <sprite name=currency-gold-sprite>")) << "This is the price of level 2.";
    EXPECT_TRUE(Shows(details, "All allies gain 6 defence."));
    // The tag follows the word "stuns" without a space, and the expected text must repeat this
    // exactly.
    EXPECT_TRUE(Shows(details, "Every 10 seconds, a catapult hits the middle of the enemy army for 200% attack damage "
                               "and stuns<sprite name=Stun> enemies there for 1 second."));

    game.Tap(details.UpgradeButtonUiView().UpgradeButton());
    EXPECT_TRUE(Shows(details, "All allies gain 7 defence.")) << "The ability grows with the hero's level.";
}

TEST_F(CollectionTest, AnUpgradeNeedsGoldAndRaisesTheHealth)
{
    const Views::ChampionCardUiView& card = *game.Find<Views::ChampionCardUiView>();
    // The id is kept to look up the level in the player's data later, independently of what any
    // view shows.
    const std::string id = card.ChampionId();
    game.Tap(card);
    auto& details = game.WaitFor<Views::ChampionDetailsStateUiView>();

    // The player returns to the page with new cards, but without gold.
    GetOnAnotherScreen([this] { SetCardsAndGold(/*cards=*/100, /*gold=*/0); });
    EXPECT_TRUE(Shows(details, "100 / 4")) << "The next level needs four cards.";
    EXPECT_TRUE(Shows(details, "32 <sprite name=currency-gold-sprite>")) << "This is the price of level 2.";
    const auto& upgrade = details.UpgradeButtonUiView().UpgradeButton();
    // A new player cannot open the shop yet, so this tap without gold must neither raise the level
    // nor lead away from the page. The next steps rely on the page still being open.
    game.Tap(upgrade);
    EXPECT_EQ(Logic::GetChampionLevel(game.Player(), id), 1);

    // This time the balance changes while the page is open. The next tap must work with the new
    // balance and not with the one the page was opened with.
    SetCardsAndGold(/*cards=*/100, /*gold=*/1000);
    game.Tap(upgrade);
    EXPECT_EQ(Logic::GetChampionLevel(game.Player(), id), 2);
    EXPECT_TRUE(Shows(details, "56 <sprite name=currency-gold-sprite>")) << "This is the price of level 3.";
    // The upgrade costs 32, so both numbers should be 1000 - 32 = 968. Only their equality is
    // checked here.
    EXPECT_EQ(ShownGold(), Gold());
    EXPECT_TRUE(Shows(details, "1620")) << "At level 2, the champion's health grows from 1500 by 8 %.";
}

TEST_F(CollectionTest, AnUpgradeWithoutGoldLeadsToTheShop)
{
    // There are plenty of cards, so gold is the only thing that is missing for the upgrades below.
    SetCardsAndGold(/*cards=*/100, /*gold=*/0);
    game.Context().Application.OnboardingContext.UnlockShopEntryPoint(); // New players cannot open the shop yet.
    game.Tap(*game.Find<Views::ChampionCardUiView>());
    game.Tap(game.WaitFor<Views::ChampionDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton());
    EXPECT_EQ(game.Screen(), "ShopGoldGemState");

    // The shop is still open after the first half. A new home screen gives the hero's half the
    // same starting point.
    game.Present(Controllers::NewHomeState);
    game.Tap(game.WaitForHome(), "heroButton");
    game.Tap(game.WaitFor<Views::HeroDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton());
    EXPECT_EQ(game.Screen(), "ShopGoldGemState");
}

TEST_F(CollectionTest, AHandPointsAtTheFirstUpgrade)
{
    SetCardsAndGold(/*cards=*/100, /*gold=*/1000);
    game.Tap(*game.Find<Views::ChampionCardUiView>());
    const auto& upgrade = game.WaitFor<Views::ChampionDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton();
    const auto& hand = game.WaitFor<Views::TutorialHandUiView>();
    // The hand and the button have different coordinate systems. The tip of the hand is converted
    // to scene coordinates and from there to those of the button, where contains() compares it
    // with the button's area.
    EXPECT_TRUE(upgrade.contains(upgrade.mapFromScene(hand.mapToScene(hand.StartPosition()))))
        << "The hand must point at the button.";

    game.Tap(upgrade);
    // Without this wait, the hand could be missing only because it had not come back yet, and the
    // next check would prove nothing.
    game.Pass(5); // longer than the delay of the hand
    EXPECT_FALSE(game.Find<Views::TutorialHandUiView>()) << "The player has learned how to upgrade champions.";
}

TEST_F(CollectionTest, AnUpgradeWithoutCardsShakesTheCardBar)
{
    // There is plenty of gold, so the missing cards are the only reason why the upgrade is
    // refused.
    SetCardsAndGold(/*cards=*/0, /*gold=*/1000);
    game.Tap(*game.Find<Views::ChampionCardUiView>());
    game.Tap(game.WaitFor<Views::ChampionDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton());
    const auto& bar = *game.Find<Views::CharacterProgressBarUiView>();
    // Only a short moment passes, so that the bar is caught in the middle of its shaking. A longer
    // step could reach the end, where the rotation is 0 again.
    game.Step(0.05);
    EXPECT_NE(bar.rotation(), 0);
    game.Pass(0.5); // until the bar is at rest
    EXPECT_EQ(bar.rotation(), 0);
}

TEST_F(CollectionTest, TheAlbumShowsAllCharactersAndCountsTheFoundOnes)
{
    game.Tap("Album");
    const auto& album = game.WaitFor<Views::AlbumStateUiView>();
    EXPECT_TRUE(Shows(album, Format("5 of {0} found", CountCharacters())))
        << "A new player has one hero and four champions.";
    // Five found characters are less than half only if the catalogs hold more than ten. With ten,
    // the share would be exactly 0.5 and the check would fail.
    EXPECT_LT(album.property("cardsCollectedFill").value<Host::ImageComponent*>()->FillAmount(), 0.5)
        << "Most characters are still missing.";

    game.Tap("Sort by class");
    // There is deliberately no wait between the two taps. The second order must replace the
    // unfinished first one, and the counts below would reveal cards that were left over, doubled
    // or lost.
    game.Tap("Sort by origin"); // while the sections of the classes are still being built
    game.Pass(2);               // until all sections are built
    EXPECT_EQ(game.FindAll<Views::AlbumCardUiView>().size(), CountCharacters());
    EXPECT_EQ(CountAlbumCardsWith("lock"), CountCharacters() - 5) << "Only missing characters have a lock.";
    EXPECT_EQ(CountAlbumCardsWith("chosenMark"), 1u) << "This mark shows which hero leads the army.";

    // The new hero raises the found characters from 5 to 6, while the total stays the same because
    // it comes from the catalogs.
    GetOnAnotherScreen([this] { Logic::SetHeroLevel(game.Player(), "ForestHero", 1); });
    EXPECT_TRUE(Shows(game.WaitFor<Views::AlbumStateUiView>(), Format("6 of {0} found", CountCharacters())));
}

TEST_F(CollectionTest, TheAlbumSortsChampionsByOriginOrClass)
{
    // Joins the titles of all sections that contain the knight. If an old section were left after
    // sorting, the result would be something like "EmpireKnight", and if the knight were missing,
    // it would be empty. Both fail the comparisons below.
    const auto sectionOfSunholdKnight = [this]
    {
        // The sections are collected only once before the loop, and Shows lets more time pass
        // inside it. The album must therefore be complete before the loop starts.
        game.Pass(2); // until all sections are built
        std::string titles;
        for (const auto* section : game.FindAll<Views::AlbumCollectionSection>())
            if (Shows(*section, "Sunhold Knight"))
                titles += TextOf(*section, "titleLabel");
        return titles;
    };
    game.Tap("Album");
    game.WaitFor<Views::AlbumStateUiView>();
    EXPECT_EQ(sectionOfSunholdKnight(), "Empire");
    game.Tap("Sort by class");
    EXPECT_EQ(sectionOfSunholdKnight(), "Knight");
    // Going back to the first order checks that the sections of the classes disappear again.
    game.Tap("Sort by origin");
    EXPECT_EQ(sectionOfSunholdKnight(), "Empire");
}

TEST_F(CollectionTest, TheAlbumShowsPossibleUpgradesAndNewLevels)
{
    const size_t heroes = game.Context().Application.Catalogs.HeroesCatalog->entries.size();
    game.Tap("Album");
    game.WaitFor<Views::AlbumStateUiView>();
    // With N heroes, these have the indexes 0 to N - 1, so index N is the first champion. The
    // reference is used until the end of the test, so the album must keep this card when the
    // player returns.
    const Views::AlbumCardUiView& champion = *game.FindAll<Views::AlbumCardUiView>()[heroes]; // The heroes come first.

    // An arrow marks the champion as soon as the player has enough cards and gold for an upgrade.
    const auto* picture = champion.property("championUiView").value<Views::ChampionCardInstanceUiView*>();
    const auto* arrow = picture->property("upgradeIcon").value<Host::SceneObject*>();
    EXPECT_FALSE(arrow->IsActive());
    GetOnAnotherScreen([this] { SetCardsAndGold(/*cards=*/100, /*gold=*/1000); });
    EXPECT_TRUE(arrow->IsActive());

    // After the upgrade, the champion's card shows the new level.
    EXPECT_FALSE(Shows(champion, "2"));
    // The check before this tap makes sure that no other text on the card is "2". Only then does
    // finding it after the upgrade prove that the level is shown.
    game.Tap(champion);
    game.Tap(game.WaitFor<Views::ChampionDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton());
    game.PressBack();
    game.WaitUntilGone<Views::ChampionDetailsStateUiView>();
    EXPECT_TRUE(Shows(champion, "2"));
    EXPECT_EQ(game.FindAll<Views::AlbumCardUiView>().size(), CountCharacters())
        << "The new level changes the card and does not add another one.";
}

TEST_F(CollectionTest, AMissingChampionLooksLockedAndCannotBeUpgraded)
{
    // The player could afford an upgrade, so the missing button below can only come from not
    // owning the champion.
    SetCardsAndGold(/*cards=*/100, /*gold=*/1000);
    game.Tap("Album");
    game.WaitFor<Views::AlbumStateUiView>();
    game.Tap("Sort by class"); // After the heroes, the album now shows the knights.
    game.Pass(2);              // until all sections are built
    const size_t heroes = game.Context().Application.Catalogs.HeroesCatalog->entries.size();
    // Index heroes is the first knight and heroes + 1 the second one. The name expected below
    // confirms that this order still holds in the catalogs.
    game.Tap(*game.FindAll<Views::AlbumCardUiView>()[heroes + 1]); // The player does not own the second knight.
    auto& details = game.WaitFor<Views::ChampionDetailsStateUiView>();
    EXPECT_TRUE(Shows(details, "Dawnguard"));
    EXPECT_TRUE(details.property("isLocked").toBool()) << "The page must show a lock.";
    EXPECT_FALSE(details.UpgradeButtonUiView().IsActiveInHierarchy());
    EXPECT_FALSE(details.Card().ProgressBar().IsActiveInHierarchy());
}

TEST_F(CollectionTest, OnlyOwnedHeroesCanBeUpgradedAndLeadTheArmy)
{
    SetCardsAndGold(/*cards=*/100, /*gold=*/1000);

    // The album begins with the heroes. The player does not own the second one.
    game.Tap("Album");
    game.WaitFor<Views::AlbumStateUiView>();
    game.Tap(*game.FindAll<Views::AlbumCardUiView>()[1]);
    auto& lockedHero = game.WaitFor<Views::HeroDetailsStateUiView>();
    EXPECT_TRUE(lockedHero.property("isLocked").toBool()) << "The page must show a lock.";
    EXPECT_FALSE(lockedHero.SelectButton().IsActiveInHierarchy());
    EXPECT_FALSE(lockedHero.UpgradeButtonUiView().IsActiveInHierarchy());
    // The first press closes the hero's page, the second one the album. The home screen must be
    // back before its hero button can be tapped.
    game.PressBack();
    game.PressBack();
    game.WaitForScreen("HomeState");

    // The player owns this hero at level 3. After an upgrade, the hero leads the army.
    Logic::SetHeroLevel(game.Player(), "ForestHero", 3);
    game.Tap(*game.Find<Views::HomeStateUiView>(), "heroButton");
    auto& details = game.WaitFor<Views::HeroDetailsStateUiView>();
    EXPECT_FALSE(details.SelectButton().IsEnabled()) << "The first hero already leads the army.";
    // The player now owns two heroes. The test expects the leading one first in this list and the
    // Forest Hero last.
    const auto heroes = game.FindAll<Views::ClickableHeroUiView>();
    game.Tap(*heroes.back());
    EXPECT_TRUE(IsShown(*heroes.back(), "selectedGlow"));
    EXPECT_FALSE(IsShown(*heroes.front(), "selectedGlow"));
    EXPECT_TRUE(Shows(details, "Warden Sylva")) << "the name of this hero";
    EXPECT_EQ(Need(details.HeroInfo().Find<Views::Figure>()).Character(), "ForestHero");
    // The button must upgrade the hero that is selected on the page, which does not lead the army
    // yet. This raises the Forest Hero from level 3 to 4.
    game.Tap(details.UpgradeButtonUiView().UpgradeButton());
    EXPECT_TRUE(Shows(details.HeroInfo(), "4")) << "the new level";
    game.Tap(details.SelectButton());
    // Choosing the hero also closes the page. The army is read only after that, and its hero must
    // already have the level that was just bought.
    game.WaitUntilGone<Views::HeroDetailsStateUiView>();
    EXPECT_EQ(game.Player().Army->Hero->Id, "ForestHero");
    EXPECT_EQ(game.Player().Army->Hero->Level, 4);
}

TEST_F(CollectionTest, AHeroUpgradeCostsGoldAndGivesThePromisedHealth)
{
    SetCardsAndGold(/*cards=*/100, /*gold=*/1000);
    game.Tap(*game.Find<Views::HomeStateUiView>(), "heroButton");
    auto& details = game.WaitFor<Views::HeroDetailsStateUiView>();
    // std::stoi accepts a leading plus sign and ignores what follows the digits, so "+40" gives
    // 40. It throws if the text does not begin with a number, which fails the test.
    const auto shownNumber = [&](const char* part)
    { return std::stoi(details.HeroInfo().property(part).value<Host::TextComponent*>()->Text()); };
    // Both numbers must be read before the upgrade, because the page then shows the values of the
    // new level. Their sum is later compared with the shown health and with the health of the
    // army's hero.
    const int promisedHealth = shownNumber("hitpointsText") + shownNumber("hitpointsGainText");

    game.Tap(details.UpgradeButtonUiView().UpgradeButton());
    EXPECT_EQ(Gold(), 1000 - 100) << "Level 2 costs 100 gold.";
    EXPECT_EQ(ShownGold(), Gold()) << "The top bar shows the gold that is left.";
    game.WaitUntilAtRest(); // until the screen shows the new level
    EXPECT_EQ(shownNumber("hitpointsText"), promisedHealth);
    EXPECT_EQ(game.Player().Army->Hero->MaxHealth, promisedHealth);
}

TEST_F(CollectionTest, TheHeroScreenShowsNewCardsAndHeroes)
{
    game.Tap(*game.Find<Views::HomeStateUiView>(), "heroButton");
    const Views::HeroInfoUiView& hero = game.WaitFor<Views::HeroDetailsStateUiView>().HeroInfo();
    EXPECT_TRUE(Shows(hero, "0 / 6")) << "The hero has no cards and needs six for the next level.";
    const size_t heroes = game.FindAll<Views::ClickableHeroUiView>().size();
    // The view is looked up again on each call, because the list of heroes may be built anew when
    // a hero is added.
    const auto hasUpgradeArrow = [this]
    { return IsShown(*game.Find<Views::ClickableHeroUiView>(), "upgradableIndicator"); };
    EXPECT_FALSE(hasUpgradeArrow());

    GetOnAnotherScreen(
        [this]
        {
            // The gold is set to 0 on purpose. The arrow of a hero must depend on cards alone,
            // unlike the champion's arrow in the album.
            SetCardsAndGold(/*cards=*/100, /*gold=*/0);
            Logic::SetHeroLevel(game.Player(), "ForestHero", 1);
        });
    EXPECT_TRUE(Shows(hero, "100 / 6"));
    EXPECT_TRUE(hasUpgradeArrow()) << "The arrow appears with enough cards, even without gold.";
    EXPECT_EQ(game.FindAll<Views::ClickableHeroUiView>().size(), heroes + 1);
}

TEST_F(CollectionTest, ANewHeroArtifactIsExplained)
{
    // Nothing is refilled during this test, so these cards and this gold must pay for both
    // upgrades, to level 2 and to level 3.
    SetCardsAndGold(/*cards=*/100, /*gold=*/1000);
    game.Tap(*game.Find<Views::HomeStateUiView>(), "heroButton");
    auto& details = game.WaitFor<Views::HeroDetailsStateUiView>();
    const auto& upgrade = details.UpgradeButtonUiView().UpgradeButton();
    const auto& artifacts = details.HeroInfo().Artifacts();
    const auto isArtifactLocked = [&] { return IsShown(artifacts.GetArtifactView("Banner"), "lockedView"); };
    EXPECT_TRUE(isArtifactLocked());

    // The player taps three times quickly, and the hero reaches level 3. This level unlocks an artifact.
    game.Tap(upgrade); // buys level 2
    // The short pauses keep the three taps at about 0, 0.2 and 0.4 seconds. With longer ones, the
    // second tap would no longer count as a quick one.
    game.Pass(0.2);
    game.test.Tap(upgrade); // buys nothing yet, because a second quick tap may be an accident
    game.Pass(0.2);
    game.test.Tap(upgrade); // buys level 3, because three quick taps are no accident

    // A speech announces the artifact. Then a tooltip explains it.
    const auto& speech = game.WaitFor<Views::SpeechDialogStateUiView>();
    const auto* line = speech.property("dialogText").value<Host::TextComponent*>();
    // In scene coordinates, y grows downwards. The lower edge of the spoken text must therefore
    // have a smaller y than the upper edge of the artifacts.
    EXPECT_LT(line->mapToScene({0, line->height()}).y(), artifacts.mapToScene({}).y())
        << "The speech must not cover the artifacts.";
    EXPECT_FALSE(isArtifactLocked());
    // The tooltip follows only when the speech is closed, so this press has to come before waiting
    // for the tooltip.
    game.PressBack();
    EXPECT_TRUE(Shows(game.WaitFor<Views::TooltipStateUiView>(), "Torn Banner")) << "the name of the artifact";
}

}

}
