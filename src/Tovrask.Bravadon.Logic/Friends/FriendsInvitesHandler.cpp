#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"

#include "Base/Url.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Networking/Schema/UserStateSchema.h"
#include "Tovrask.Localization/Localizer.h"
#include "Tovrask.Native/NativePlugins.h"

#include <ranges>

namespace Tovrask::Bravadon::Logic
{

using namespace Networking;

namespace
{

// Returns an empty text if the URL has no parameter with this key.
std::string QueryValue(std::string_view url, const std::string& key)
{
    const std::string_view withoutFragment = url.substr(0, url.find('#'));
    const size_t questionMark = withoutFragment.find('?');
    if (questionMark == url.npos)
        return "";

    for (const auto part : std::views::split(withoutFragment.substr(questionMark + 1), '&'))
    {
        const std::string_view parameter(part.begin(), part.end());
        if (parameter.starts_with(key + "="))
            return DecodeUrl(parameter.substr(key.size() + 1));
    }
    return "";
}

}

FriendsInvitesHandler::FriendsInvitesHandler(SocialUserDataProvider& socialUser, const UserContext& user,
    Native::ShareLinkPlugin& shareLink, ApiClientInfo gameServer)
    : socialUser(socialUser),
      user(user),
      shareLink(shareLink),
      client(std::move(gameServer), /*useGzipCompressionForRequests=*/true),
      userDataSubscription(socialUser.OnSyncUserData.Subscribe([this] { OnPendingInvitationsListUpdate.Raise(); }))
{
}

std::optional<AcknowledgeReferralLinkMetadata> FriendsInvitesHandler::GetInviteMetadata(
    std::string_view inviteUrl, bool isNewUser)
{
    const size_t schemeEnd = inviteUrl.find_first_of(":/?# ");
    if (schemeEnd == 0 || schemeEnd == inviteUrl.npos || inviteUrl[schemeEnd] != ':')
        return {};
    return {{.SocialId = QueryValue(inviteUrl, "sid"), .Uid = QueryValue(inviteUrl, "rid"), .IsNewUser = isNewUser}};
}

bool FriendsInvitesHandler::CanShareInviteLinks() const { return shareLink.IsShareLinkSupported(); }

bool FriendsInvitesHandler::ShareInviteLink()
{
    const auto& config = socialUser.GetConfig();
    if (!CanShareInviteLinks() || !config || config->ShareInviteUrl.empty())
        return false;

    const Localizer& localizer = Localizer::Instance();
    shareLink.OpenShareDialog(localizer.GetText("social.add_friend.shared_message_title"),
        localizer.GetText("social.add_friend.shared_message_body", config->ShareInviteUrl));
    return true;
}

// Returns true if the stored link can be deleted. Otherwise, this function is called again later.
Task<bool> FriendsInvitesHandler::AcknowledgeLinkReceipt(std::string link, bool isNewUser)
{
    const std::optional<AcknowledgeReferralLinkMetadata> metadata = GetInviteMetadata(link, isNewUser);
    if (!metadata)
        co_return false; // The text is not a URL, so nothing can be sent. The next link replaces the text.
    if (metadata->Uid.empty())
        co_return true; // The link names no inviter, so another try would not help.

    AcknowledgeInviteLinkSchema body;
    body.InviterUserId = metadata->Uid;
    body.FreshInstall = isNewUser;
    try
    {
        co_await client.PostAsync(
            {.Endpoint = "/rest/apps/fnw/bravadon/v1/social/inviteAccepted", .Timeout = TimeSpan::FromSeconds(10)},
            body);
    }
    catch (const ApiRequestException& error)
    {
        // After a refusal, another try would not help. Status 400 does not count as a refusal, because the server also
        // uses this status for temporary problems.
        const bool isRefused = error.ErrorCode() > 400 && error.ErrorCode() < 500;
        co_return isRefused;
    }
    catch (const ApiTimeoutException&)
    {
        co_return false;
    }
    LinkReceiptAcknowledged.Raise(*metadata);
    co_return true;
}

int FriendsInvitesHandler::GetTotalAcceptedInvites() const
{
    return socialUser.IsLoaded() ? static_cast<int>(socialUser.GetData()->SocialData->InvitedUserIds.size()) : 0;
}

std::vector<std::string> FriendsInvitesHandler::GetAllPendingAcceptedInviteUserIds() const
{
    std::vector<std::string> pending;
    if (!socialUser.IsLoaded())
        return pending;

    for (const auto& [socialId, invitation] : socialUser.GetData()->SocialData->InvitedUserIds)
    {
        if (!user.CurrentPlayer()->Social->ProcessedFriendReferralIds.Contains(socialId))
            pending.push_back(socialId);
    }
    return pending;
}

void FriendsInvitesHandler::FetchDataAsync() { socialUser.FetchAsync(); }

}
