#include "Host/Text/ForeignText.h"

#include "Tovrask.Bravadon.Controllers/Guilds/GuildScreens.h"
#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/FriendsTest.h"
#include "Tovrask.Bravadon.Logic/Challenges/SocialChallengeHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"
#include "Tovrask.Bravadon.Views/Armies/ArmyDraftStateUiView.h"

namespace Tovrask::Bravadon::Game
{

// Tests with texts from other players, whose games may be modified. Each text contains the name Tom and things that
// could damage a screen.
template<class Test>
class NameTest : public Test
{
protected:
    // Checks all texts on the current screen, and returns the screen's name.
    std::string Look()
    {
        const std::pair<const char*, std::string> dangers[] = {
            {"markup", "<size=99>"},
            {"a line break", "Tom\n"},
            {"a change of the writing direction", "\u202e"},
            {"a text that is too long", std::string(Host::LongestMessage, 'x')},
        };
        const std::string screen = this->Screen();
        for (const Host::TextComponent* text : this->game->template FindAll<Host::TextComponent>())
        {
            for (const auto& [danger, piece] : dangers)
                EXPECT_EQ(text->Text().find(piece), std::string::npos) << screen << " shows " << danger << ".";
            if (text->Text().find("Tom") != std::string::npos)
                screensWithNames.insert(screen);
        }
        return screen;
    }

    const std::string name = "<size=99>Tom";
    const std::string changedName = name + "\n\n\u202e" + std::string(500, 'x');
    std::set<std::string> screensWithNames; // Look has found the name Tom on these screens.
};

using OpponentNameTest = NameTest<PlayedTournamentTest>;

TEST_F(OpponentNameTest, IsPlainTextOnEachScreen)
{
    Screen();
    const auto parameters = NewParameters(Player().SelectedTournamentTypeId);
    Player().User->Name = name;
    const Opponents opponents = NewOpponents(7);
    for (const auto& opponent : opponents)
        opponent->User->Name = opponent->GuildName = changedName;

    Start(parameters, opponents);
    GoOnUntil("TournamentState");
    MakeNextBattleTheLast();
    while (Look() != "HomeState")
        GoOn();
    game->Push([](Controllers::Context& context) { return Controllers::NewOwnProfileState(context, ""); });
    Look();
    EXPECT_GE(screensWithNames.size(), 4u) << "The test is worth little if only a few screens show the name.";
}

using FriendNameTest = NameTest<FriendsTest>;

TEST_F(FriendNameTest, IsPlainTextOnEachScreen)
{
    // The server shortens names and removes their line breaks. Therefore the name is changed on its way to the game.
    const auto change = [](std::string& text)
    {
        const std::string changed = "Tom\\n\\n\\u202e" + std::string(500, 'x');
        for (size_t place = text.find("Tom"); place != text.npos; place = text.find("Tom", place + changed.size()))
            text.replace(place, 3, changed);
    };
    bob.emplace(game->Server(), name);
    game->Server().trouble.changesBody = game->Server().trouble.changesFrame = change;
    Pass(2);

    // Friends
    Bob().Friends.CreateFriendshipRequest(PlayerId());
    Pass(2);
    OpenFriendList();
    game->Tap("Requests");
    game->Tap(game->WaitFor<Views::SocialUserCellUiView>(), "denyButton");
    game->WaitFor<Views::RemoveFriendPopupStateUiView>();
    Look();
    game->PressBack();
    Social().Friends.AcceptRequest(bob->Id());
    Pass(2);
    game->Tap("Friends");
    game->WaitFor<Views::FriendListStateUiView>();
    Look();

    // A challenge
    const auto rules = New<Networking::SocialTournamentParams>();
    rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
    rules->NumberOfRounds = 1;
    rules->NumberOfChampions = 5;
    Bob().Challenges.CreateChallengeRequest(PlayerId(), rules);
    game->WaitUntil([this] { return Screen() == "FriendlyChallengeRequestState"; });
    Look();
    game->Tap("Accept");
    game->WaitFor<Views::ArmyDraftStateUiView>();
    Bob().Challenges.GetActiveTournament()->ForfeitTournament();
    game->WaitUntil([this] { return Screen() == "MessageBoxState"; });
    Look();
    game->PressBack();

    // A guild
    Networking::CreateUpdateGuildParams guild;
    guild.Name = guild.Description = name;
    Spawn(Bob().Guilds.CreateGuildAsync(guild));
    Pass(2);
    const std::string guildId = Bob().Guilds.GetGuild()->BaseInfo->GuildId;
    Spawn(Social().Guilds.JoinGuild(guildId));
    Pass(2);
    Social().Guilds.ResetNeedToShowGuildCompliance();
    Bob().ChatDataProvider.SendTextMessage(name);
    Pass(1);
    Controllers::Context& context = Context();
    for (const auto& screen :
        {Controllers::NewGuildInfoState(context, {guildId, ""}), Controllers::NewGuildHubState(context, {}),
            Controllers::NewGuildLobbyState(context), Controllers::NewGuildsChatState(context, {}),
            Controllers::NewPlayerProfileStatsState(context, {bob->Id(), ""})})
    {
        Screen();
        game->Machine().PresentState(screen);
        Pass(2);
        Look();
    }

    EXPECT_EQ(screensWithNames, (std::set<std::string>{"FriendListState", "FriendlyChallengeRequestState",
                                    "GuildHubState", "GuildInfoState", "GuildLobbyState", "GuildsChatState",
                                    "MessageBoxState", "PlayerProfileStatsState", "RemoveFriendPopupState"}));
}

}
