#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"

#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialBackendHandler.h"
#include "Tovrask.Bravadon.Logic/Social/Networking/ISocialMessageHandler.h"
#include "Tovrask.Bravadon.Networking/Client/ApiRequest.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

SocialUserDataProvider::SocialUserDataProvider(
    ISocialBackendHandler& apiHandler, ISocialMessageHandler& messageHandler, const SocialIdentity& identity)
    : apiHandler(apiHandler),
      messageHandler(messageHandler),
      identity(identity),
      refreshes(messageHandler.On(MessageTypes::RefreshProfile).Subscribe([this] { fetch.RepeatInTurn(); }))
{
}

void SocialUserDataProvider::SetAllowFriendRequests(bool allowRequests)
{
    if (cachedData)
        cachedData->Settings->DisableFriendRequests = !allowRequests;
    messageHandler.SendMessage(SocialMessage(
        allowRequests ? MessageTypes::SettingsRequestsAllow : MessageTypes::SettingsRequestsBlock, GetUserSocialId()));
}

// Returns true if no further attempt is needed.
Task<bool> SocialUserDataProvider::AskForData()
{
    if (GetUserSocialId().empty()) // Without a social id, the server has no data of the player.
        co_return true;

    Ref<SocialUserData> answer;
    try
    {
        answer = co_await apiHandler.GetSocialData();
    }
    catch (const ApiRequestException& error)
    {
        constexpr int NotFound = 404;
        if (error.ErrorCode() != NotFound)
            co_return false;

        cachedData = nullptr; // The server has no data of the player.
        co_return true;
    }
    catch (const ApiTimeoutException&)
    {
        co_return false;
    }
    if (!answer) // An empty answer is an error of the server.
        co_return false;

    cachedData = answer;
    OnUserDataInitialized.Raise();
    OnSyncUserData.Raise(answer);
    co_return true;
}

}
