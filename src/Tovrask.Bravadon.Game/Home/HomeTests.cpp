#include "LocalServer/GameServer.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleDamageDetailsData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Currencies/CurrencyData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/PreparedBattle.h"
#include "Tovrask.Bravadon.Game/Testing/Reached.h"
#include "Tovrask.Bravadon.Logic/Armies/ArmyRules.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Onboarding/OnboardingContext.h"
#include "Tovrask.Bravadon.Logic/PlayerRepository.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentContext.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardUiView.h"
#include "Tovrask.Bravadon.Views/Avatars/AvatarSelectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOverStateUiView.h"
#include "Tovrask.Bravadon.Views/Battles/DetailedDamageStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroDetailsStateUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Bravadon.Views/Connection/NoInternetConnectionStateUiView.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"
#include "Tovrask.Bravadon.Views/Home/HomeStateUiView.h"
#include "Tovrask.Bravadon.Views/MessageBoxes/MessageBoxStateUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileEntryPointUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileStatsStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/BattleRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Rewards/HubRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentLeaderboardStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentRewardStateUiView.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentStateUiView.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Game
{

namespace
{

class HomeTest : public testing::Test
{
protected:
    // These functions start the game again on the same device.
    void KillAndStartAgain() { StartAgain(game->Files()); }
    void CloseAndStartAgain() { StartAgain(game->Close()); }

    void StartAgain(Host::Testing::MemoryFiles files)
    {
        game.reset();
        game.emplace(files);
    }

    // Continues the tournament after its second round. There, players choose an artifact as their reward.
    void SkipToChoiceOfArtifact()
    {
        Logic::TournamentContext& tournament = game->Context().Application.Tournament;
        game->Player().CurrentTournament()->NumberOfCurrentRound = 2;
        tournament.Handler.SetTournamentStep(
            Data::TournamentStep::BattleReward, *tournament.ConfigurationProvider.GetCurrentConfig());
        game->Step(0.1);
    }

    std::string TextsOfRewards() const
    {
        std::string texts;
        for (auto* card : game->Find<Views::BattleRewardStateUiView>()->RewardCards())
            for (const auto* text : card->FindAll<Host::TextComponent>())
                texts += text->Text() + "\n";
        return texts;
    }

    // Plays a battle and closes its result screens, so that the tournament can continue.
    void PlayRound()
    {
        game->StartBattle();
        PlayFast(*game);
        Continue<Views::BattleOverStateUiView>();
        Continue<Views::TournamentLeaderboardStateUiView>();
        if (game->Player().IsInTournament() &&
            game->Player().CurrentTournament()->Step == Data::TournamentStep::BattleReward)
            TakeReward();
    }

    void TakeReward()
    {
        const auto& rewards = game->WaitFor<Views::BattleRewardStateUiView>();
        game->WaitUntilAtRest();          // Waits until the cards are dealt.
        for (int tap = 0; tap < 5; ++tap) // Repeated taps must not take a card that the player has not looked at.
        {
            game->Tap(*rewards.RewardCards().front());
            game->Pass(0.5);
        }
        EXPECT_EQ(game->Machine().CurrentState()->Id(), "BattleRewardState");
        game->Tap("Choose");
        game->WaitUntilGone<Views::BattleRewardStateUiView>();
    }

    // If the screen is still animated, the first tap only ends the animation. Then a second tap is needed.
    template<class Screen>
    void Continue()
    {
        game->WaitFor<Screen>();
        for (int press = 0; press < 2 && game->Find<Screen>(); press++)
        {
            game->Tap("Continue");
            game->WaitUntilAtRest(); // Waits for the points that fly into the daily chest.
        }
        game->WaitUntilGone<Screen>();
    }

    std::optional<PlayedGame> game{std::in_place};
};

TEST(VeryTallHome, ShowsTheSkyAtTheTop)
{
    // The window is this narrow if an unfolded phone shows three apps side by side.
    PlayedGame game({}, {.windowSize = {720, 2560}});
    game.WaitForHome();
    game.WaitUntilAtRest();
    const QPoint nearTheTop(600, 300);
    EXPECT_NE(game.test.stage.Picture().pixelColor(nearTheTop), game.test.stage.Window().color())
        << "The sky covers the empty window here.";
}

TEST_F(HomeTest, TheChoiceOfARewardSurvivesRestarts)
{
    constexpr int PriceOfNewOffers = 5;

    game->StartTournament();
    // The button that replaces the offered rewards is hidden until the shop is unlocked.
    game->Context().Application.OnboardingContext.UnlockShopEntryPoint();
    SkipToChoiceOfArtifact();
    KillAndStartAgain(); // before the screen with the rewards has opened

    auto& rewards = game->WaitFor<Views::BattleRewardStateUiView>();
    game->WaitUntilAtRest(); // Waits until the cards are dealt.
    // The player pays for other offers.
    const auto gems = [&] { return Logic::GetCurrencyBalance(game->Player(), "PremiumCurrency"); };
    const int gemsBefore = gems();
    const std::string firstOffers = TextsOfRewards();
    game->Tap(rewards.ReRollUiView());
    game->WaitUntil([&] { return TextsOfRewards() != firstOffers; }, "new offers");
    EXPECT_EQ(gems(), gemsBefore - PriceOfNewOffers);

    // The game is closed while the cards turn to the next offers.
    game->WaitUntilAtRest();
    game->Tap(rewards.ReRollUiView());
    CloseAndStartAgain();

    // The player can still take one of the rewards, and the tournament continues.
    TakeReward();
    game->WaitUntilAtRest();
    game->WaitUntilGone<Views::HubRewardStateUiView>(); // The reward has arrived.
    EXPECT_EQ(game->Player().Army->GetNumberOfArtifacts(), 1);
    EXPECT_EQ(game->Find<Views::TournamentStateUiView>()->ArtifactPanelUiView().GetNumberOfUiViews(), 1u);
    EXPECT_EQ(game->Player().CurrentTournament()->Step, Data::TournamentStep::PreBattle);
    game->StartBattle();
}

TEST_F(HomeTest, OpensWithAnUnknownHeroLeagueAndMode)
{
    game->WaitForHome();
    Data::PlayerUserData& player = game->Player();
    // An update of the game may have removed what the player had chosen.
    player.Army->Hero->Id = "FormerHero";
    player.League->ActiveLeagueId = "FormerLeague";
    player.SelectedTournamentTypeId = "FormerMode";
    game->Present(Controllers::NewHomeState);
    game->WaitUntilAtRest();

    for (const char* unknownId : {"FormerHero", "FormerLeague", "FormerMode"})
        EXPECT_GE(game->TakeReports(unknownId), 1) << unknownId << " must be reported.";
    game->StartTournament();
}

TEST_F(HomeTest, ShowsPlayerNameHeroLevelAndLeague)
{
    game->WaitForHome();
    Data::PlayerUserData& player = game->Player();
    player.User->Name = "Ann";
    player.Army->Hero->Level = 17;
    player.League->ActiveLeagueId = "ForestLeague"; // The player sees this league as "Mossdeep".
    game->Present(Controllers::NewHomeState);
    game->WaitUntilAtRest();
    for (const char* text : {"Ann", "17", "Mossdeep"})
        EXPECT_TRUE(game->Shows(text)) << text;
}

TEST_F(HomeTest, ATournamentCanBeLeftFromItsStandings)
{
    game->StartTournament();
    // Players cannot leave their first tournament.
    game->Context().Application.OnboardingContext.CompletePvpTournament();
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
    game->WaitFor<Views::TournamentLeaderboardStateUiView>();

    game->Tap("Leave");
    game->WaitFor<Views::MessageBoxStateUiView>();
    game->Tap("No");
    game->WaitUntilGone<Views::MessageBoxStateUiView>();
    EXPECT_TRUE(game->Player().IsInTournament());

    game->Tap("Leave");
    game->WaitFor<Views::MessageBoxStateUiView>();
    game->Tap("Leave"); // confirms
    game->WaitForHome();
    EXPECT_FALSE(game->Player().IsInTournament());
    EXPECT_EQ(game->Player().NumberOfTournamentsPlayed(), 0) << "A tournament that was left does not count.";
}

TEST_F(HomeTest, TheStandingsShowAllPlayersAndTheLastBattle)
{
    game->StartTournament();
    PlayRound();
    game->WaitForBoard();
    game->Player().CurrentTournament()->LastBattleDamageDetails->RoundDamage = 73;
    game->Player().Army->Hero->HealthRatio = 0.37f;
    game->Tap(game->WaitFor<Views::TournamentHeaderUiView>(), "rightActionButton");
    const auto& standings = game->WaitFor<Views::TournamentLeaderboardStateUiView>();
    const auto& rows = standings.LeaderboardUiView().LeaderboardRows();
    ASSERT_EQ(rows.size(), 8u) << "A tournament has eight players.";
    EXPECT_EQ(rows.back()->property("rowNumberText").value<Host::TextComponent*>()->Text(), "8");
    EXPECT_TRUE(game->Shows("37%")) << "This is the health of the player's hero.";
    for (const Views::LeaderboardRowUiView* row : rows)
    {
        const auto* details = row->property("battleDetailsButton").value<Views::ButtonComponent*>();
        if (details->IsActive()) // only in the row of the last opponent
            game->Tap(*details);
    }
    game->WaitFor<Views::DetailedDamageStateUiView>();
    EXPECT_TRUE(game->Shows("73")) << "This is the damage of the last battle.";
    EXPECT_TRUE(game->Shows("Your last battle"));
    EXPECT_FALSE(game->Shows("End of round")) << "This is the title directly after a battle.";
    game->PressBack();
    game->WaitFor<Views::TournamentLeaderboardStateUiView>();
}

TEST_F(HomeTest, AFailedSearchForOpponentsCanBeRepeated)
{
    game->WaitForHome();
    game->Server().trouble = {.status = 503}; // The server refuses all requests.
    game->Tap("Battle");
    game->Tap(game->WaitFor<Views::NoInternetConnectionStateUiView>(), "closeButton");
    game->WaitForHome();

    game->Tap("Battle");
    game->WaitFor<Views::NoInternetConnectionStateUiView>();
    game->Server().trouble = {};
    game->Tap("Try again");
    game->WaitForBoard();
}

TEST_F(HomeTest, ATapOnAHeroOrChampionOpensItsDetails)
{
    const auto& home = game->WaitForHome();
    const std::string hero = game->Player().Army->Hero->Id;
    const auto closeHeroDetails = [this]
    {
        game->Tap(game->WaitFor<Views::HeroDetailsStateUiView>(), "exitButton");
        game->WaitUntilGone<Views::HeroDetailsStateUiView>();
    };
    game->test.Tap(home); // taps the hero, which stands in the middle of the screen
    closeHeroDetails();
    game->Tap(Need(home.HubUiView().HeroDetailsUiView().Find<Views::ButtonComponent>())); // the hero's portrait
    closeHeroDetails();
    EXPECT_EQ(game->Player().Army->Hero->Id, hero) << "Looking at the details does not change the army.";

    game->Tap(Need(game->Find<Views::ChampionCardUiView>()));
    game->WaitFor<Views::ChampionDetailsStateUiView>();
}

TEST_F(HomeTest, ShowsNewLevelsAndTheNewHero)
{
    const auto& home = game->WaitForHome();

    // The player upgrades a champion.
    for (const auto& [id, balance] : game->Player().Currencies)
        if (id != "PrestigePointsCurrency") // Prestige would unlock more than the test needs.
            balance->SetBalance(1000);
    const auto& card = Need(game->Find<Views::ChampionCardUiView>());
    ASSERT_EQ(card.ChampionLevel(), 1);
    game->Tap(card);
    game->Tap(game->WaitFor<Views::ChampionDetailsStateUiView>().UpgradeButtonUiView().UpgradeButton());
    game->PressBack();
    game->WaitUntilGone<Views::ChampionDetailsStateUiView>();
    EXPECT_EQ(card.ChampionLevel(), 2);

    // The player chooses another hero.
    Logic::SetHeroLevel(game->Player(), "ForestHero", 3);
    game->Tap(home, "heroButton");
    game->WaitFor<Views::HeroDetailsStateUiView>();
    game->Tap(*game->FindAll<Views::ClickableHeroUiView>().back()); // the new hero
    game->Tap("Choose");
    game->WaitUntilGone<Views::HeroDetailsStateUiView>();
    const auto& portrait = home.HubUiView().HeroDetailsUiView();
    EXPECT_EQ(portrait.property("levelText").value<Host::TextComponent*>()->Text(), "3");
    EXPECT_EQ(Need(game->Find<Views::HeroWorldView>()).Find<Views::Figure>()->Character(), "ForestHero");
}

TEST_F(HomeTest, ANewAvatarHasABadgeUntilThePlayerSeesIt)
{
    game->WaitForHome();
    Logic::UnlockAvatar(game->Player(), "AvatarUndead");
    game->Present(Controllers::NewHomeState);
    game->WaitForHome();
    auto& avatar = Need(game->Find<Views::PlayerProfileEntryPointUiView>());
    const auto hasBadge = [&]
    {
        const QVariant badge = Need(avatar.Find<Views::PlayerAvatarBaseUiView>()).property("notificationBadge");
        return badge.value<Host::SceneObject*>()->IsActive();
    };
    EXPECT_TRUE(hasBadge());

    game->Tap(avatar);
    game->Tap(game->WaitFor<Views::PlayerProfileHeaderUiView>(), "playerAvatarClickableUiView");
    game->WaitFor<Views::AvatarSelectionStateUiView>();
    game->PressBack();
    game->PressBack();
    game->WaitForScreen("HomeState");
    EXPECT_FALSE(hasBadge());
}

TEST_F(HomeTest, ATournamentContinuesAfterARestart)
{
    game->StartTournament();
    const std::string tournament = game->Player().CurrentTournament()->Id;
    KillAndStartAgain(); // before the first battle

    game->StartBattle();
    const std::optional<int> seed = game->Player().CurrentTournament()->CachedRandomSeed;
    ASSERT_TRUE(seed);
    KillAndStartAgain(); // in the middle of the battle

    game->WaitForBattle();
    EXPECT_EQ(game->Player().CurrentTournament()->Id, tournament);
    EXPECT_EQ(game->Player().CurrentTournament()->CachedRandomSeed, seed) << "The same battle is played again.";
    game->WaitFor<Views::BattleOverStateUiView>();
    CloseAndStartAgain(); // after the battle

    game->WaitFor<Views::TournamentLeaderboardStateUiView>();
    EXPECT_EQ(game->Player().CurrentTournament()->NumberOfCurrentBattle, 2)
        << "A finished battle counts and is not repeated.";
}

// In old versions of the game, all players were guests. Their saves must still work.
TEST_F(HomeTest, AGuestOfAnOldVersionCanFinishABattle)
{
    ShowPreparedBattle(*game);          // From now on, a guest plays.
    game->Player().IsTemporary = false; // Today, guests are temporary players, who are not saved.
    game->Context().Application.Players.SavePlayer(game->Player());
    KillAndStartAgain();

    game->StartBattle();
    PlayFast(*game);
    Continue<Views::BattleOverStateUiView>();
    game->WaitFor<Views::TournamentRewardStateUiView>();
}

TEST_F(HomeTest, TheSamePlayerReturnsAfterARestart)
{
    game->WaitForHome();
    const std::string name = game->Player().User->Name;
    Data::ArmyData& army = *game->Player().Army;
    army.RemoveChampion(army.Champions.front()); // A new player would have four champions again.
    Logic::SaveArmyToCurrentDeck(game->Player());
    game->test.platform.events.SetFocus(true);
    game->test.platform.events.SetFocus(false); // The player opens another app, and the device ends the game.
    KillAndStartAgain();

    game->WaitForHome();
    EXPECT_EQ(game->Player().User->Name, name);
    EXPECT_EQ(game->Player().Army->Champions.size(), 3u);
}

}

}
