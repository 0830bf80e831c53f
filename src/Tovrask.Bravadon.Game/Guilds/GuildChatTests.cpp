/*
 * Tests the guild chat from the arrival of a message to its place in the list, including the
 * unread marker, the badge and blocked authors. Messages come in two ways: Receive() raises them
 * directly at the game's message handler, while Say() and Announce() start at the local server.
 * The time stamps decide what is new, so the fixture keeps a clock that rises with each message of
 * Receive(). Tests that compare scroll positions let some time pass first, so that the list has
 * come to rest.
 */
#include "LocalServer/Guilds/GuildChat.h"

#include "LocalServer/Guilds/GuildRegister.h"
#include "LocalServer/Testing/DirectHttp.h"
#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Controllers/Home/HomeScreens.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildChatViews.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationUiView.h"
#include "Tovrask.Bravadon.Views/Profile/PlayerProfileHeaderUiView.h"
#include "Tovrask.Nimbrel/AppPlugin.h"

#include <QtTest/QSignalSpy>

#include <algorithm>

namespace Tovrask::Bravadon::Game
{

namespace
{

using namespace Networking;
using Views::NavigationButton;
using Views::NavigationUiView;

class GuildChatTest : public GuildScreensTest
{
protected:
    GuildChatTest()
    {
        EnterGuild();
        // The history must have arrived before a test starts, or it could change the list and the
        // counts in the middle of the test.
        game.WaitUntil([this] { return !Chat().GetMessageHistory().empty(); }, "the history");
    }

    Logic::ChatDataProvider& Chat() const { return Social().ChatDataProvider; }

    // Delivers a message without the server. Its time stamp is one millisecond later than that of
    // the previous call, and the text contains the same number, by which IsNewestMessageShown()
    // recognizes it.
    void Receive(ChatMessageType type = ChatMessageType::TextMessage, const std::string& authorId = "")
    {
        TextMessage text;
        // The texts differ in nothing but the number, which gives the messages the equal heights
        // that CountMessagesBelow() needs.
        text.Text = "Line " + std::to_string(++time) + ", which is long enough to go on in a second row.";
        const auto message = New<SocialMessage>(MessageTypes::ChatMessage, "stranger");
        message->ChatMessage = New<ChatMessage>();
        message->ChatMessage->ChatMessageType = type;
        message->ChatMessage->UserData = New<ChatUserData>();
        message->ChatMessage->UserData->SocialId = authorId;
        message->ChatMessage->Data = WriteJson(&text, BackendConfigs::BackendJson);
        message->ChatMessage->TimeStamp = time;
        Social().MessageHandler.On(MessageTypes::ChatMessage).Raise(message);
    }

    Views::GuildsChatScrollerView& Open()
    {
        OpenTab();
        return game.WaitFor<Views::GuildsChatStateUiView>().ScrollerView();
    }

    // Looks for the message of the latest Receive() call, so it says nothing about messages from
    // the server. The beginning of the text is enough, because the numbers have equally many
    // digits and none is the beginning of another.
    bool IsNewestMessageShown() const
    {
        const std::string beginning = "Line " + std::to_string(time);
        return std::ranges::any_of(game.FindAll<Views::GuildsChatBaseMessageCellUiView>(),
            [&](const auto* cell)
            {
                const auto* words = cell->property("messageText").template value<Host::TextComponent*>();
                return words->Text().starts_with(beginning);
            });
    }

    // Returns the marker that separates the new messages from the old ones. Throws if the marker is not visible.
    static const Host::SceneObject& FindMarker(const Views::GuildsChatScrollerView& chat)
    {
        const std::vector<Host::SceneObject*> cells = chat.Scroller().VisibleCells<Host::SceneObject>();
        // The marker is recognized by its height alone: the first visible cell that is as high as
        // the marker's template is taken. A message of exactly that height would be mistaken for
        // it.
        const auto marker = std::ranges::find(cells, chat.NewMessagesCell().CellSize, &QQuickItem::height);
        if (marker == cells.end())
            throw InvalidOperationException("The marker is not visible.");
        return **marker;
    }

    // Returns how many messages follow the marker, including those outside the visible part. These messages must all
    // have the same height.
    static double CountMessagesBelow(const Host::SceneObject& marker, Host::ScrollList& list)
    {
        const double endOfMarker = marker.y() + marker.height();
        // The last position is that of the list's upper edge when scrolled to the end, so the
        // visible height is added to get the end of the content. For example, a last position of
        // 4500 and a height of 600 give 5100. If the marker ends at 2000 and a message is 100
        // high, 31 messages follow.
        const double endOfChat = list.LastPosition() + list.height();
        const double messageHeight = list.VisibleCells<Host::SceneObject>().back()->height();
        return (endOfChat - endOfMarker) / messageHeight;
    }

    // One minute of lead makes the messages of Receive() newer than the history. Receive()
    // increases the value before using it, so between calls it is the time stamp of the newest of
    // these messages.
    int64_t time = DateTime::UtcNow().UnixMilliseconds() + 60'000; // The sender's clock is ahead.
};

TEST_F(GuildChatTest, TheUnreadButtonScrollsToTheFirstNewMessage)
{
    constexpr int NewMessages = 30;

    // The chat does not show battle results, so they must not change the place to which the button scrolls.
    for (int count = 0; count < 5; ++count)
        Receive(ChatMessageType::BattleResult);
    Receive();
    // Everything up to the last text counts as read, so the button must show exactly the 30
    // messages that follow.
    Chat().SetLastSeenMessageTimestamp(time);
    for (int count = 0; count < NewMessages; ++count)
        Receive();

    Views::GuildsChatScrollerView& chat = Open();
    EXPECT_FALSE(Chat().HasNewMessages()) << "The chat opens at its end, so the player has seen the last message.";
    game.Tap("New messages: " + std::to_string(NewMessages));
    Pass(0.1);
    Receive(); // One more message must not stop the scrolling.
    Pass(1);

    Host::ScrollList& list = chat.Scroller();
    const Host::SceneObject& marker = FindMarker(chat);
    const double distanceFromTop = marker.y() - list.Position();
    EXPECT_GE(distanceFromTop, 0);
    EXPECT_LT(distanceFromTop, list.height() / 4) << "The marker is near the top, and the new messages are below it.";
    // The 30 unread messages and the one that came during the scrolling make 31. The comparison
    // tolerates no more than rounding errors, so a cell of another height below the marker would
    // also fail the test.
    EXPECT_DOUBLE_EQ(CountMessagesBelow(marker, list), NewMessages + 1) << "All new messages follow the marker.";
}

TEST_F(GuildChatTest, NewMessagesDoNotDisturbScrollingAndReading)
{
    constexpr int Distance = 180; // in pixels

    // The chat must be long enough to be scrolled by more than the distance below.
    for (int count = 0; count < 30; ++count)
        Receive();
    Host::ScrollList& list = Open().Scroller();
    Pass(1);
    const double start = list.Position();
    const QPoint middle = game.test.CenterOf(list);
    const QPoint startOfScrolling = middle + QPoint(0, 20); // The list does not follow the first movement.
    game.test.Press(middle);
    game.test.Move(startOfScrolling);
    // The offsets count from the same starting point and do not add up, so the finger ends 180
    // pixels below it. A message arrives after each movement, while the finger is still down.
    for (const int moved : {60, 100, 140, Distance})
    {
        game.test.Move(startOfScrolling + QPoint(0, moved));
        Receive();
        Pass(0.1);
    }
    // Moving the finger down shows older messages and lowers the position, hence the order of the
    // subtraction.
    EXPECT_NEAR(start - list.Position(), Distance, 2) << "The list follows the finger.";

    Pass(1); // The finger rests before the release, so the list must not glide on.
    game.test.Release(startOfScrolling + QPoint(0, Distance));
    Pass(1);
    EXPECT_NEAR(start - list.Position(), Distance, 2) << "The list does not return to the new messages.";

    // The player is reading an older message when another one arrives.
    const double position = list.Position();
    Receive();
    Pass(1);
    // No finger moves the list here, so the position must be exactly the same, without the
    // tolerance used above.
    EXPECT_EQ(list.Position(), position);
    // The player is away from the end of the chat, so the message has arrived but counts as
    // unseen.
    EXPECT_TRUE(Chat().HasNewMessages());

    // At the end of the chat, the newest message appears again.
    game.test.Drag(startOfScrolling, middle - QPoint(0, 1000));
    Pass(1);
    Receive();
    Pass(1);
    EXPECT_TRUE(IsNewestMessageShown());
}

TEST_F(GuildChatTest, MembersSeeWhoJoinedAndWhoWroteWhen)
{
    Host::ScrollList& list = Open().Scroller();
    const std::string player = Player().User->Name;
    EXPECT_TRUE(game.Shows(player + " has joined the guild."));

    Chat().SendTextMessage("Hello!");
    game.WaitUntil([this] { return game.Shows("Hello!"); }, "the message");
    // The new message is in the last cell. The same cell is read again after the clock has moved
    // on, so it must renew its age by itself.
    const QObject& message = *list.VisibleCells<Host::SceneObject>().back();
    EXPECT_EQ(TextOf(message, "messageText"), "Hello!");
    EXPECT_EQ(TextOf(message, "senderNicknameText"), player);
    EXPECT_EQ(TextOf(message, "guildRoleText"), "Soldier");
    EXPECT_EQ(TextOf(message, "timestampText"), "just now");

    // 65 minutes are one hour and five minutes, which checks both parts of the text.
    game.PassTime(TimeSpan::FromMinutes(65));
    game.WaitUntil([&] { return TextOf(message, "timestampText") == "1h 5m ago"; }, "the new age of the message");
}

TEST_F(GuildChatTest, MembersSeeWhoLeftAndWhoLeads)
{
    Open();
    const std::string& id = Social().Identity.SocialId();
    const LocalServer::StoredGuild& guild = *game.Server().Feature<LocalServer::GuildRegister>().GuildOf(id);
    const std::pair<StatusType, const char*> cases[] = {
        {StatusType::Left, "has left the guild."},
        {StatusType::Kicked, "was removed from the guild."},
        {StatusType::Promoted, "now leads the guild."},
    };
    for (const auto& [change, news] : cases)
    {
        // The test only sends the news. The player stays in the guild.
        game.Server().Feature<LocalServer::GuildChat>().Announce(guild, *guild.Member(id), change);
        // The three texts differ, so the news of an earlier round cannot end this wait.
        game.WaitUntil([&] { return game.Shows(Player().User->Name + " " + news); }, news);
    }
}

TEST_F(GuildChatTest, AMessageOpensTheProfileOfItsAuthor)
{
    Open();
    const auto messages = game.FindAll<Views::GuildsChatBaseMessageCellUiView>();
    // The name is read before the tap leads to another screen.
    const std::string author = TextOf(*messages.back(), "senderNicknameText");
    game.Tap(*messages.back(), "messageButton");
    const auto& profile = game.WaitFor<Views::PlayerProfileHeaderUiView>();
    // The header can appear before the data of the player has arrived, so the test waits for the
    // name as well.
    game.WaitUntil([&] { return TextOf(profile, "playerNameText") == author; }, "the profile");
}

TEST_F(GuildChatTest, OnlyUnseenMessagesShowABadge)
{
    Context().Application.OnboardingContext.CompletePvpTournament(); // Unlocks the guild button.
    const NavigationButton& button = game.Find<NavigationUiView>()->GetButton(Data::NavigationButtonType::Guild);
    // Reads the state of the button again at each call, so it can also serve as the condition of a
    // wait.
    const auto hasBadge = [&] { return IsShown(button, "notification"); };
    Receive();
    EXPECT_TRUE(hasBadge());
    Open();
    EXPECT_FALSE(hasBadge());
    Receive();
    Pass(1);
    EXPECT_FALSE(hasBadge()) << "The player has seen the message in the open chat.";

    // The general writes while the player has no connection.
    game.Present(Controllers::NewHomeState);
    game.WaitForHome();
    game.PassTime(TimeSpan::FromMinutes(5)); // The next message must be newer than those of Receive().
    game.Http().cutOffId = Social().Identity.SocialId();
    game.WaitUntil([this] { return !Social().IsSocialAvailable(); }, "the end of the connection");
    // If the badge were already visible, the wait at the end would succeed without the general's
    // message.
    ASSERT_FALSE(hasBadge());
    const LocalServer::StoredGuild& guild =
        *game.Server().Feature<LocalServer::GuildRegister>().GuildOf(Social().Identity.SocialId());
    game.Server().Feature<LocalServer::GuildChat>().Say(guild, guild.Info->Members[0]->SocialId, "Where are you?");
    // The message was sent during the interruption, so the badge depends on the game catching up
    // once it is connected again.
    game.Http().cutOffId.clear();
    game.WaitUntil(hasBadge, "the badge for the general's message");
}

TEST_F(GuildChatTest, MessagesOfBlockedPlayersAreHidden)
{
    LocalServer::Testing::MakeFriends(game.Server(), Nimbrel::AppPlugin::Uid(), 1);
    Social().Friends.RefreshFriendsListAsync();
    // The friends arrive asynchronously, and the next line needs the first of them.
    Pass(2);
    const std::string friendId = Social().Friends.GetFriendsList().at(0)->User->SocialId;
    Open();
    Receive(ChatMessageType::TextMessage, friendId);
    Pass(1);
    // This shows that the author's messages are normally visible. Otherwise the checks after the
    // blocking would prove nothing.
    EXPECT_TRUE(IsNewestMessageShown());

    Social().Friends.RemoveFriend(friendId, /*blockUser=*/true);
    Pass(0.2); // If another member writes, the list is created again. So this test must not wait longer.
    EXPECT_FALSE(IsNewestMessageShown()) << "Earlier messages disappear at once.";

    Receive(ChatMessageType::TextMessage, friendId);
    Pass(1);
    EXPECT_FALSE(IsNewestMessageShown()) << "Later messages are not shown either.";
    // A hidden message must not count as new either, or the player would be told of something that
    // the chat does not show.
    EXPECT_FALSE(Chat().HasNewMessages());
}

TEST_F(GuildChatTest, AFewMessagesStayAtTheBottomOfAHigherWindow)
{
    Host::ScrollList& list = Open().Scroller();
    game.test.Resize({720, 1680}); // 400 pixels higher than before
    // With a last position of 0, the list is not scrolled, so the position of a cell can be
    // compared directly with the height of the list.
    ASSERT_EQ(list.LastPosition(), 0) << "All messages fit into the window.";
    const Host::SceneObject& last = *list.VisibleCells<Host::SceneObject>().back();
    // A few messages must end at the lower edge, within one pixel, instead of leaving the
    // additional space below them.
    EXPECT_NEAR(last.y() + last.height(), list.height(), 1);
}

TEST_F(GuildChatTest, ANewMessageAppearsWithoutMeasuringOlderOnes)
{
    const Views::GuildsChatScrollerView& chat = Open();
    for (int count = 0; count < 100; ++count)
        Receive();
    const auto* measure = chat.property("cellSizePlaceholder").value<QObject*>();
    // The spy starts after the first 100 messages, so it counts just the texts measured for the
    // next one. The measuring object is known only as a QObject here, so the signal is given by
    // its name.
    const QSignalSpy measuredTexts(measure, SIGNAL(textChanged()));
    Receive();
    EXPECT_EQ(measuredTexts.count(), 1) << "Measuring all texts again would make long chats slow.";

    const Host::ScrollList& list = chat.Scroller();
    Pass(1);
    EXPECT_NEAR(list.Position(), list.LastPosition(), 1) << "The list scrolls to the new message.";
}

}

}
