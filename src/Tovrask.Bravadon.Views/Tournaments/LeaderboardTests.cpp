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
    // The player at the top of the list has come from the last place.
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
        data.TournamentPlayers[2].IsCurrentOpponent = true;
        data.TournamentPlayers[2].PlayerState = Data::LeaderboardPlayerState::WillBeEliminated;
        return data;
    }

    // The names from top to bottom.
    static std::vector<std::string> Order(const ScrollableLeaderboardUiView& players)
    {
        std::map<double, std::string> names;
        for (const LeaderboardRowUiView* row : players.LeaderboardRows())
            names[row->PlayerCard().mapToItem(&players, QPointF{}).y()] = row->PlayerName();
        std::vector<std::string> order;
        for (const auto& [height, name] : names)
            order.push_back(name);
        return order;
    }
};

}

TEST_F(LeaderboardTest, LongestNamesFit)
{
    Data::LeaderboardViewData round = MakeRound();
    const std::string longest(20, 'W'); // Names of guilds have up to 20 letters.
    round.TournamentPlayers[0].NameWithFlag = round.TournamentPlayers[0].GuildName = longest;
    auto& screen =
        Create<TournamentLeaderboardStateUiView>(AssetReference("views/Tournaments/TournamentLeaderboardState"));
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

TEST_F(LeaderboardTest, FirstTapOnContinueSkipsTheAnimation)
{
    auto& screen =
        Create<TournamentLeaderboardStateUiView>(AssetReference("views/Tournaments/TournamentLeaderboardState"));
    const ScrollableLeaderboardUiView& players = screen.LeaderboardUiView();
    auto& continueButton = *screen.Find<ButtonComponent>();
    int continued = 0;
    screen.OnContinueButtonClicked.Add([&] { continued++; });
    screen.Initialize(/*isPopUp=*/false);
    screen.LeaderboardUiView().Initialize(MakeRound());
    screen.StartRoundResultAnimation(/*showSearching=*/false);
    test.Step(60);
    EXPECT_EQ(Order(players), (std::vector<std::string>{"First", "Second", "Climber"}))
        << "The animation begins with the order before the round.";

    // The window may change its size during the animation.
    test.Resize({960, 1280});
    const LeaderboardRowUiView& row = *players.LeaderboardRows().front();
    EXPECT_EQ(row.mapToScene(row.boundingRect().center()).x(), 480) << "The row is in the middle of the wider window.";

    test.Tap(continueButton);
    test.Step(2);
    EXPECT_EQ(continued, 0);
    EXPECT_EQ(Order(players), (std::vector<std::string>{"Climber", "First", "Second"}));
    EXPECT_TRUE(players.LeaderboardRows()[2]->IsCurrentOpponent())
        << "The mark belongs to this place, not to the player who was there before.";

    test.Tap(continueButton);
    EXPECT_EQ(continued, 1);
}

}
