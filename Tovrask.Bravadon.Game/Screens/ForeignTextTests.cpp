#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/PlayedTournamentTest.h"

namespace Tovrask::Bravadon::Game
{

using ForeignTextTest = PlayedTournamentTest;

TEST_F(ForeignTextTest, NoScreenOfATournamentTakesANameForMarkup)
{
    const std::string name = "<size=99>Tom";
    Screen();
    const auto parameters = NewParameters(Player().SelectedTournamentTypeId);
    Player().User->Name = name;
    const Opponents opponents = NewOpponents(7);
    for (const auto& opponent : opponents)
        opponent->User->Name = opponent->GuildName = name;

    std::set<std::string> screensWithNames;
    const auto look = [&]
    {
        const std::string screen = Screen();
        for (const Host::TextComponent* text : game->FindAll<Host::TextComponent>())
        {
            EXPECT_EQ(text->Text().find(name), std::string::npos) << screen;
            if (text->Text().find("Tom") != std::string::npos)
                screensWithNames.insert(screen);
        }
        return screen;
    };
    Start(parameters, opponents);
    GoOnUntil("TournamentState");
    MakeNextBattleTheLast();
    while (look() != "HomeState")
        GoOn();
    game->Push([](Controllers::Context& context) { return Controllers::NewOwnProfileState(context, ""); });
    look();
    EXPECT_GE(screensWithNames.size(), 4u);
}

}
