#include "LocalServer/Testing/ServerControls.h"
#include "Tovrask.Bravadon.Game/Testing/GuildScreensTest.h"
#include "Tovrask.Bravadon.Logic/Friends/SocialFriendsProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildChatViews.h"
#include "Tovrask.Bravadon.Views/Navigation/NavigationUiView.h"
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
        game.WaitUntil([this] { return !Chat().GetMessageHistory().empty(); }, "the history");
    }

    Logic::ChatDataProvider& Chat() const { return Social().ChatDataProvider; }

    void Receive(ChatMessageType type = ChatMessageType::TextMessage, const std::string& authorId = "")
    {
        TextMessage text;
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

    int64_t time = DateTime::UtcNow().UnixMilliseconds() + 60'000; // The sender's clock is ahead.
};

TEST_F(GuildChatTest, TheUnreadButtonLeadsToWhereThePlayerStoppedAndNewLinesLeaveAReaderThere)
{
    for (int count = 0; count < 5; ++count)
        Receive(ChatMessageType::BattleResult); // Battle results are not shown in the chat.
    Receive();
    Chat().SetLastSeenMessageTimestamp(time);
    for (int count = 0; count < 30; ++count)
        Receive();

    Views::GuildsChatScrollerView& chat = Open();
    Host::ScrollList& list = chat.Scroller();
    EXPECT_FALSE(Chat().HasNewMessages());
    game.Tap("New messages: 30");
    Pass(0.1);
    Receive(); // A new message must not stop the scrolling.
    Pass(1);
    const std::vector<Host::SceneObject*> cells = list.VisibleCells<Host::SceneObject>();
    const auto marker = std::ranges::find(cells, chat.NewMessagesCell().CellSize, &QQuickItem::height);
    ASSERT_NE(marker, cells.end());
    const double lineHeight = cells.back()->height();
    EXPECT_NEAR(list.LastPosition() + list.height() - (*marker)->y() - (*marker)->height(), 31 * lineHeight, 1);

    const double place = list.Position();
    Receive();
    Pass(1);
    EXPECT_EQ(list.Position(), place);
    EXPECT_TRUE(Chat().HasNewMessages());
}

TEST_F(GuildChatTest, WhoeverScrollsKeepsHoldOfItWhileOthersWrite)
{
    for (int count = 0; count < 30; ++count)
        Receive();
    Host::ScrollList& list = Open().Scroller();
    Pass(1);
    const double start = list.Position();
    const QPoint middle = game.test.CenterOf(list);
    game.test.Press(middle);
    game.test.Move(middle + QPoint(0, 20));
    for (const int way : {60, 100, 140, 180})
    {
        game.test.Move(middle + QPoint(0, 20 + way));
        Receive();
        Pass(0.1);
    }
    EXPECT_NEAR(start - list.Position(), 180, 2);
    Pass(1); // The finger rests before the release, so the list must not glide on.
    game.test.Release(middle + QPoint(0, 200));
    Pass(1);
    EXPECT_NEAR(start - list.Position(), 180, 2) << "The list does not scroll back either.";
}

TEST_F(GuildChatTest, ALineThatIsReadAsItComesLeavesNoBadge)
{
    Context().Application.OnboardingContext.CompletePvpTournament(); // Unlocks the guild button.
    const NavigationButton& tab = game.Find<NavigationUiView>()->GetButton(Data::NavigationButtonType::Guild);
    const auto hasBadge = [&] { return tab.property("notification").value<Host::SceneObject*>()->IsActive(); };
    Receive();
    EXPECT_TRUE(hasBadge());
    Open();
    EXPECT_FALSE(hasBadge());
    Receive();
    Pass(1);
    EXPECT_FALSE(hasBadge());
}

TEST_F(GuildChatTest, WhoeverIsBlockedCanNoLongerWriteToThePlayer)
{
    LocalServer::Testing::MakeFriends(game.Server(), Nimbrel::AppPlugin::Uid(), 1);
    Social().Friends.RefreshFriendsListAsync();
    Pass(2);
    const std::string friendId = Social().Friends.GetFriendsList().at(0)->User->SocialId;
    Open();
    const auto isNewestLineShown = [&]
    {
        Pass(1);
        return std::ranges::any_of(game.FindAll<Views::GuildsChatBaseMessageCellUiView>(),
            [&](const auto* cell)
            {
                const auto* words = cell->property("messageText").template value<Host::TextComponent*>();
                return words->Text().starts_with("Line " + std::to_string(time));
            });
    };
    Receive(ChatMessageType::TextMessage, friendId);
    EXPECT_TRUE(isNewestLineShown());

    Social().Friends.RemoveFriend(friendId, true);
    EXPECT_FALSE(isNewestLineShown()) << "The chat must also update while a profile is open above it.";
    Receive(ChatMessageType::TextMessage, friendId);
    EXPECT_FALSE(isNewestLineShown());
    EXPECT_FALSE(Chat().HasNewMessages());
}

TEST_F(GuildChatTest, AFewLinesStandAtTheBottomHoweverHighTheWindowBecomes)
{
    Host::ScrollList& list = Open().Scroller();
    game.test.Resize({720, 1680});
    const Host::SceneObject& last = *list.VisibleCells<Host::SceneObject>().back();
    EXPECT_NEAR(last.y() + last.height(), list.height(), 1);
}

TEST_F(GuildChatTest, ANewLineIsShownWithoutMeasuringTheOlderOnesAgain)
{
    const Views::GuildsChatScrollerView& chat = Open();
    for (int count = 0; count < 100; ++count)
        Receive();
    const auto* measure = chat.property("cellSizePlaceholder").value<QObject*>();
    const QSignalSpy measured(measure, SIGNAL(textChanged()));
    Receive();
    EXPECT_EQ(measured.count(), 1);

    const Host::ScrollList& list = chat.Scroller();
    Pass(1);
    EXPECT_NEAR(list.Position(), list.LastPosition(), 1);
}

}

}
