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

// Tests with texts from other players, whose games may be modified. Each text contains the name Bob and things that
// could damage a screen.
template<class Test>
class NameTest : public Test
{
protected:
    // Checks all texts on the current screen. If one of them contains the name, adds the screen to `screensWithName`.
    void CheckTexts()
    {
        const std::pair<const char*, std::string> dangers[] = {
            {"markup", "<size=99>"},
            {"a line break", "Bob\n"},
            {"a change of the writing direction", "\u202e"},
            {"a text that is too long", std::string(Host::LongestMessage, 'x')},
        };
        const std::string screen = this->Screen();
        for (const Host::TextComponent* text : this->game->template FindAll<Host::TextComponent>())
        {
            for (const auto& [danger, piece] : dangers)
                EXPECT_EQ(text->Text().find(piece), std::string::npos) << screen << " shows " << danger << ".";
            if (text->Text().find("Bob") != std::string::npos)
                screensWithName.insert(screen);
        }
    }

    const std::string nameWithMarkup = "<size=99>Bob";
    const std::string harmfulName = nameWithMarkup + "\n\n\u202e" + std::string(500, 'x');
    std::set<std::string> screensWithName;
};

using OpponentNameTest = NameTest<PlayedTournamentTest>;

// The name contains markup, line breaks and hundreds of letters. No screen may show them.
TEST_F(OpponentNameTest, IsPlainTextOnEachScreen)
{
    const auto parameters = NewParameters("classic");
    Player().User->Name = nameWithMarkup; // The player can type markup, but neither line breaks nor a long name.
    const Opponents opponents = NewOpponents(7);
    for (const auto& opponent : opponents)
        opponent->User->Name = opponent->GuildName = harmfulName;

    // A whole tournament
    Start(parameters, opponents);
    GoOnUntil("TournamentState");
    MakeNextBattleTheLast();
    CheckTexts();
    while (Screen() != "HomeState")
    {
        GoOn();
        CheckTexts();
    }

    game->Push([](Controllers::Context& context) { return Controllers::NewOwnProfileState(context, ""); });
    CheckTexts();
    EXPECT_GE(screensWithName.size(), 4u)
        << "Several screens must show a name. Otherwise, CheckTexts has no names to check.";
}

class FriendNameTest : public NameTest<FriendsTest>
{
protected:
    // The server shortens names and removes their line breaks. Therefore the name is changed on its way to the game.
    void GiveBobAHarmfulName()
    {
        const auto change = [](std::string& text)
        {
            const std::string changed = "Bob\\n\\n\\u202e" + std::string(500, 'x');
            for (size_t place = text.find("Bob"); place != text.npos; place = text.find("Bob", place + changed.size()))
                text.replace(place, 3, changed);
        };
        bob.emplace(game->Server(), nameWithMarkup);
        game->Server().trouble.changesBody = game->Server().trouble.changesFrame = change;
        Pass(2);
    }

    void CheckTextsAboutFriends()
    {
        Bob().Friends.CreateFriendshipRequest(PlayerId());
        Pass(2);
        OpenFriendList();
        game->Tap("Requests");
        game->Tap(game->WaitFor<Views::SocialUserCellUiView>(), "denyButton");
        game->WaitFor<Views::RemoveFriendPopupStateUiView>();
        CheckTexts();
        game->PressBack();
        Social().Friends.AcceptRequest(bob->Id());
        Pass(2);
        game->Tap("Friends");
        game->WaitFor<Views::FriendListStateUiView>();
        CheckTexts();
    }

    void CheckTextsAboutAChallenge()
    {
        const auto rules = New<Networking::SocialTournamentParams>();
        rules->FriendlyChallengeId = "BalancedFriendlyChallenge";
        rules->NumberOfRounds = 1;
        rules->NumberOfChampions = 5;
        Bob().Challenges.CreateChallengeRequest(PlayerId(), rules);
        game->WaitUntil([this] { return Screen() == "FriendlyChallengeRequestState"; });
        CheckTexts();
        game->Tap("Accept");
        game->WaitFor<Views::ArmyDraftStateUiView>();
        Bob().Challenges.GetActiveTournament()->ForfeitTournament();
        game->WaitUntil([this] { return Screen() == "MessageBoxState"; });
        CheckTexts();
        game->PressBack();
    }

    void CheckTextsAboutAGuild()
    {
        Networking::CreateUpdateGuildParams guild;
        guild.Name = guild.Description = nameWithMarkup;
        Spawn(Bob().Guilds.CreateGuildAsync(guild));
        Pass(2);
        const std::string guildId = Bob().Guilds.GetGuild()->BaseInfo->GuildId;
        Spawn(Social().Guilds.JoinGuild(guildId));
        Pass(2);
        Social().Guilds.ResetNeedToShowGuildCompliance();
        Bob().ChatDataProvider.SendTextMessage(nameWithMarkup);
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
            CheckTexts();
        }
    }
};

// The name contains markup, line breaks and hundreds of letters. No screen may show them.
TEST_F(FriendNameTest, IsPlainTextOnEachScreen)
{
    GiveBobAHarmfulName();
    CheckTextsAboutFriends();
    CheckTextsAboutAChallenge();
    CheckTextsAboutAGuild();

    EXPECT_EQ(screensWithName, (std::set<std::string>{"FriendListState", "FriendlyChallengeRequestState",
                                   "GuildHubState", "GuildInfoState", "GuildLobbyState", "GuildsChatState",
                                   "MessageBoxState", "PlayerProfileStatsState", "RemoveFriendPopupState"}))
        << "Each of these screens must show the name. Otherwise, CheckTexts has no name to check there.";
}

}
