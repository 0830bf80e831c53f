#include "Tovrask.Bravadon.Analytics/AnalyticsTracker.h"
#include "Tovrask.Bravadon.Analytics/Guilds/GuildEvents.h"
#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"
#include "Tovrask.Bravadon.Analytics/Schema/SystemRecords.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Guilds/GuildsData.h"
#include "Tovrask.Bravadon.Data/Leagues/LeagueData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Currencies/CurrencyRules.h"
#include "Tovrask.Bravadon.Logic/Friends/FriendsInvitesHandler.h"
#include "Tovrask.Bravadon.Logic/Guilds/GuildPayments.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

// Reports whose invitation link the player has used. Also reports a payment to found or change a guild if the server's
// answer was lost and the success became known only later.
class SocialTracker : public AnalyticsTracker
{
public:
    explicit SocialTracker(AnalyticsContext& analytics) : AnalyticsTracker(analytics)
    {
        ObserveSocialContext(Need(Context().Application.Social));
    }

private:
    void ObserveSocialContext(Logic::SocialContext& social)
    {
        // A developer menu can switch between two contexts. Both exist until the game ends.
        const bool isNew = observedContexts.insert(&social).second;
        if (!isNew)
            return;

        Observe(social.OnReplaced, [this] { ObserveSocialContext(Need(Context().Application.Social)); });
        Observe(social.Invites.LinkReceiptAcknowledged,
            [](const Logic::AcknowledgeReferralLinkMetadata& link)
            {
                Schema::ReferralEventData data;
                data.SocialId = link.SocialId;
                Post("social-info", "referral-completed", {.p1 = link.IsNewUser ? "true" : "false", .data = data});
            });
        Observe(social.GuildPayments.OnPaidLate, &SocialTracker::HandleLatePayment);
    }

    // A payment is late if the server's answer was lost, and the success became known only later. The guild screen
    // reports all other payments.
    void HandleLatePayment(const Data::GuildBillData& bill)
    {
        // The price is only taken while the player is in the guild, so the guild is not null.
        const std::string guildId = GetPlayersGuild(Context())->BaseInfo->GuildId;
        EventFields payment{
            .p1 = bill.CurrencyId,
            .p3 = bill.Amount, // For guilds, the backend expects the price as a positive number.
            .p4 = Logic::GetCurrencyBalance(Player(), bill.CurrencyId),
        };
        if (bill.IsForFounding)
        {
            Schema::CreateGuildEventInfo guild;
            guild.GuildId = guildId;
            payment.p5 = Player().League->ActiveLeagueId;
            payment.data = guild;
            Post("gc", "guild-create", payment);
        }
        else
        {
            payment.p5 = guildId;
            Post("gc", "guild-info-change", payment);
        }
    }

    std::set<const Logic::SocialContext*> observedContexts;
};

}

std::unique_ptr<AnalyticsTracker> NewSocialTracker(AnalyticsContext& analytics)
{
    return std::make_unique<SocialTracker>(analytics);
}

}
