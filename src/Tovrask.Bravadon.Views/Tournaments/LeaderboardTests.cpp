#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"
#include "Tovrask.Bravadon.Views/Tournaments/TournamentLeaderboardStateUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

struct LeaderboardTest : ViewTest
{
    TournamentLeaderboardStateUiView& screen =
        Create<TournamentLeaderboardStateUiView>(AssetReference("views/Tournaments/TournamentLeaderboardState"));
    const ScrollableLeaderboardUiView& players = screen.LeaderboardUiView();
    ButtonComponent& continueButton = *screen.Find<ButtonComponent>(); // the only button while the list is empty

    // In this round, "Climber" rises from the last place to the first place, before "First" and "Second".
    Data::LeaderboardViewData MakeRound()
    {
        using enum Data::LeaderboardPositionChange;
        Data::LeaderboardViewData data{.LeaderboardRowUiView = &loaders.Load<AssetBundles::ViewTemplate>(
                                           AssetReference("views/Tournaments/LeaderboardRow"))};
        for (const auto& [name, previousPosition, change] :
            {std::tuple("Climber", 2, MoveUp), std::tuple("First", 0, MoveDown), std::tuple("Second", 1, MoveDown)})
        {
            Data::LeaderboardPlayerViewData& player = data.TournamentPlayers.emplace_back();
            player.NameWithFlag = name;
            player.PreviousPosition = previousPosition;
            player.PositionChange = change;
            player.RowNumber = previousPosition + 1;
            player.ShowHealth = true;
            player.Player.Army = New<Data::ArmyData>();
            player.Player.Army->Hero = New<Data::HeroData>();
            player.Player.Army->Hero->HealthRatio = 0.5f;
        }
        data.TournamentPlayers[2].PlayerState = Data::LeaderboardPlayerState::WillBeEliminated;
        return data;
    }

    void StartAnimation(const Data::LeaderboardViewData& round)
    {
        screen.Initialize(/*isPopUp=*/false);
        screen.LeaderboardUiView().Initialize(round);
        screen.StartRoundResultAnimation(/*showSearching=*/false);
    }

    // Returns the names of the players from top to bottom.
    std::vector<std::string> ShownOrder() const
    {
        std::map<double, std::string> names;
        for (const LeaderboardRowUiView* row : players.LeaderboardRows())
            names[row->PlayerCard().mapToItem(&players, QPointF{}).y()] = row->PlayerName();
        std::vector<std::string> order;
        for (const auto& [height, name] : names)
            order.push_back(name);
        return order;
    }

    std::string ShownHealth(std::string_view playerName) const
    {
        const auto& rows = players.LeaderboardRows();
        const auto row = std::ranges::find(rows, playerName, &LeaderboardRowUiView::PlayerName);
        return (*row)->property("playerHealthText").value<Host::TextComponent*>()->Text();
    }
};

}

TEST_F(LeaderboardTest, LongestNamesFit)
{
    Data::LeaderboardViewData round = MakeRound();
    const std::string longest(20, 'W'); // Names of guilds have up to 20 letters.
    round.TournamentPlayers[0].NameWithFlag = round.TournamentPlayers[0].GuildName = longest;
    screen.Initialize(/*isPopUp=*/false);
    screen.LeaderboardUiView().Initialize(round);
    int shown = 0;
    for (const Host::TextComponent* text : screen.FindAll<Host::TextComponent>())
    {
        if (text->Text() != longest)
            continue;
        EXPECT_FALSE(text->IsCutOff());
        ++shown;
    }
    EXPECT_EQ(shown, 2) << "The player and the guild have this name.";
}

TEST_F(LeaderboardTest, AGuildsNameComesFirstBesideItsCrest)
{
    Data::LeaderboardViewData round = MakeRound();
    for (Data::LeaderboardPlayerViewData& player : round.TournamentPlayers)
        player.GuildName = "Wolves";
    round.TournamentPlayers[0].GuildCrestData.emplace(); // "Climber" has a crest instead of a picture.
    StartAnimation(round);

    std::vector<std::string> shownNames; // the first and the second line of each row
    for (const QObject* row : players.LeaderboardRows())
    {
        const auto textOf = [row](const char* line)
        { return row->property(line).value<Host::TextComponent*>()->Text(); };
        shownNames.push_back(textOf("playerNameText") + ", " + textOf("guildNameText"));
    }
    EXPECT_EQ(shownNames, (std::vector<std::string>{"First, Wolves", "Second, Wolves", "Wolves, Climber"}));
}

TEST_F(LeaderboardTest, LongStandingsShowThePlayersPlace)
{
    constexpr size_t PlayersPlace = 10; // The screen has room for eight players.
    Data::LeaderboardViewData round = MakeRound();
    while (round.TournamentPlayers.size() < 2 * PlayersPlace)
    {
        Data::LeaderboardPlayerViewData other = round.TournamentPlayers.back();
        other.PositionChange = Data::LeaderboardPositionChange::None;
        round.TournamentPlayers.push_back(other);
    }
    round.TournamentPlayers[PlayersPlace].Player.IsCurrentPlayer = true;
    StartAnimation(round);
    test.Step(2);
    const QQuickItem& card = players.PlayerRow()->PlayerCard();
    EXPECT_TRUE(players.boundingRect().contains(card.mapToItem(&players, card.boundingRect().center())));
}

TEST_F(LeaderboardTest, FirstTapOnContinueSkipsTheAnimation)
{
    int continued = 0;
    screen.OnContinueButtonClicked.Add([&] { continued++; });
    StartAnimation(MakeRound()); // In this round, "Climber" has risen from the last place to the first place.
    test.PassSeconds(1);
    EXPECT_EQ(ShownOrder(), (std::vector<std::string>{"First", "Second", "Climber"}))
        << "The animation begins with the order before the round.";

    test.Tap(continueButton);
    test.Step(2);
    EXPECT_EQ(ShownOrder(), (std::vector<std::string>{"Climber", "First", "Second"}));
    EXPECT_EQ(continued, 0);

    test.Tap(continueButton);
    EXPECT_EQ(continued, 1);
}

TEST_F(LeaderboardTest, HealthFallsDuringTheAnimation)
{
    Data::LeaderboardViewData round = MakeRound();
    Data::LeaderboardPlayerViewData& climber = round.TournamentPlayers[0];
    climber.DepleteHealth = true; // The player has not seen this loss of health yet.
    Data::HeroData& hero = *climber.Player.Army->Hero;
    hero.MaxHealth = 100;
    hero.HealthLostInLastBattle = 30;
    hero.HealthRatio = 0.5f; // after the battle
    StartAnimation(round);
    EXPECT_EQ(ShownHealth("Climber"), "80%") << "The animation begins with the health before the battle.";

    test.Tap(continueButton); // skips the animation
    test.Step(2);
    EXPECT_EQ(ShownHealth("Climber"), "50%");
}

TEST_F(LeaderboardTest, OnlyCardsOfEliminatedPlayersShake)
{
    test.SetDrawing(false); // Drawing takes most of the time.
    StartAnimation(MakeRound());
    std::set<std::string> shaken;
    for (double seconds = 0; seconds < 5; seconds += 0.05) // until the animation has ended
    {
        test.StepFor(0.05);
        for (const LeaderboardRowUiView* row : players.LeaderboardRows())
            if (row->PlayerCard().childItems().front()->rotation() != 0)
                shaken.insert(row->PlayerName());
    }
    EXPECT_EQ(shaken, std::set<std::string>{"Second"}) << "This player is eliminated in this round.";
}

TEST_F(LeaderboardTest, NextOpponentIsMarkedAtTheNewPlace)
{
    Data::LeaderboardViewData round = MakeRound();
    Data::LeaderboardPlayerViewData& lastPlayer = round.TournamentPlayers[2];
    lastPlayer.IsCurrentOpponent = true;
    EXPECT_EQ(lastPlayer.PreviousPosition, 1) << "Before the round, this player was in the middle.";

    StartAnimation(round);
    test.PassSeconds(1);
    test.Tap(continueButton); // skips the animation
    test.Step(2);
    EXPECT_FALSE(players.LeaderboardRows()[1]->IsCurrentOpponent());
    EXPECT_TRUE(players.LeaderboardRows()[2]->IsCurrentOpponent());
}

TEST_F(LeaderboardTest, TheWindowMayGrowDuringTheAnimation)
{
    StartAnimation(MakeRound());
    test.PassSeconds(1);
    test.Resize({960, 1280});
    const LeaderboardRowUiView& row = *players.LeaderboardRows().front();
    EXPECT_EQ(row.mapToScene(row.boundingRect().center()).x(), 960 / 2) << "The row is in the middle of the window.";

    test.Tap(continueButton); // skips the animation
    test.Step(2);
    EXPECT_EQ(ShownOrder(), (std::vector<std::string>{"Climber", "First", "Second"}));
}

}
