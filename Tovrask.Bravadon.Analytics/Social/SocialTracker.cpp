#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Schema/SystemRecords.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// Tells whose link has brought the player here.
class SocialTracker : public AnalyticsTracker
{
public:
    explicit SocialTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        Follow(Need(Context().Application.Social));
    }

private:
    void Follow(Logic::SocialContext& social)
    {
        if (!followed.insert(&social).second)
            return;

        Observe(social.OnReplaced, [this] { Follow(Need(Context().Application.Social)); });
        Observe(social.Invites.LinkReceiptAcknowledged,
            [](const Logic::AcknowledgeReferralLinkMetadata& link)
            {
                Schema::ReferralEventData data;
                data.SocialId = link.SocialId;
                Post("social-info", "referral-completed", {.p1 = link.IsNewUser ? "true" : "false", .data = data});
            });
    }

    std::set<const Logic::SocialContext*> followed; // The game may return to one.
};

}

std::unique_ptr<AnalyticsTracker> NewSocialTracker(AnalyticsContext& analytics)
{
    return std::make_unique<SocialTracker>(analytics);
}

}
