#include "Host/Log.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/LastingState.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Social/SocialProviderHelper.h"
#include "Tovrask.Bravadon.Logic/Guilds/Chat/ChatDataProvider.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildsHandler.h"

namespace Tovrask::Bravadon::Controllers
{

namespace
{

struct ChatListeners
{
    Subscriptions subscriptions;
};

void LogLine(const Logic::ChatData& line)
{
    Host::WriteLog(
        Host::LogKind::Log, line.Text ? "Chat: " + line.Text->Text : "Chat: something happened in the guild");
}

}

// Tools for the guild's chat. After subscribing, new messages are written to the log.
class ChatMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        return {
            Button("SubscribeToNewMessages", [this] { SubscribeToNewMessages(); }),
            Button(
                "UnsubscribeFromNewMessages", [this] { LastingState<ChatListeners>(Context()).subscriptions.clear(); }),
            Button("SendTextMessage", [this] { Chat().SendTextMessage("Some sample chat message"); }),
            Button("SetTestChatGuild", [this] { return SetTestChatGuild(); }),
        };
    }

private:
    Logic::ChatDataProvider& Chat() const { return Need(Application().Social).ChatDataProvider; }

    void SubscribeToNewMessages() const
    {
        Logic::ChatDataProvider& chat = Chat();
        auto& subscriptions = LastingState<ChatListeners>(Context()).subscriptions;
        subscriptions.clear();
        subscriptions.push_back(chat.OnNewMessage.Subscribe(LogLine));
        subscriptions.push_back(chat.OnMessagesHistoryUpdate.Subscribe(
            [&chat] { std::ranges::for_each(chat.GetMessageHistory(), LogLine); }));
    }

    Task<> SetTestChatGuild()
    {
        Logic::GuildsHandler& guilds = Need(Application().Social).Guilds;
        const auto guild = guilds.GetGuild();
        if (guild && guild->BaseInfo->GuildId == TestChatGuildId)
            co_return;

        const auto answer = co_await guilds.JoinGuild(TestChatGuildId);
        Require(answer.Response && answer.Response->IsSuccess(), "The player cannot join the test guild.");
    }
};

DEVELOPER_MENU(ChatMenu)

}
