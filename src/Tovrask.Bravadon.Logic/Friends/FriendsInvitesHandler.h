#pragma once

#include "Tovrask.Bravadon.Networking/Client/ApiClient.h"

namespace Tovrask::Native
{
class ShareLinkPlugin;
}

namespace Tovrask::Bravadon::Logic
{

class SocialUserDataProvider;
class UserContext;

struct AcknowledgeReferralLinkMetadata
{
    std::string SocialId; // Both ids belong to the inviter.
    std::string Uid;
    bool IsNewUser = false;
};

// The links with which players invite others to the game.
class FriendsInvitesHandler : public TaskOwner
{
public:
    FriendsInvitesHandler(SocialUserDataProvider& socialUser, const UserContext& user,
        Native::ShareLinkPlugin& shareLink, Networking::ApiClientInfo gameServer);

    Event<> OnPendingInvitationsListUpdate;
    Event<AcknowledgeReferralLinkMetadata> LinkReceiptAcknowledged;

    static std::optional<AcknowledgeReferralLinkMetadata> GetInviteMetadata(
        std::string_view inviteUrl, bool isNewUser); // empty if inviteUrl is not a URL

    bool CanShareInviteLinks() const;
    bool ShareInviteLink();
    Task<bool> AcknowledgeLinkReceipt(std::string link, bool isNewUser); // true if the stored link can be deleted

    int GetTotalAcceptedInvites() const;
    // new players who used an invitation link and must still be welcomed
    std::vector<std::string> GetAllPendingAcceptedInviteUserIds() const;
    void FetchDataAsync();

private:
    SocialUserDataProvider& socialUser;
    const UserContext& user;
    Native::ShareLinkPlugin& shareLink;
    Networking::ApiClient client;
    Subscription userDataSubscription;
};

}
