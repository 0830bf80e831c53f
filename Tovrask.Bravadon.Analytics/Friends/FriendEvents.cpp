#include "Tovrask.Bravadon.Analytics/Friends/FriendEvents.h"

#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"

namespace Tovrask::Bravadon::Analytics
{

void AddFriendRequestEvent(const char* action, const Data::SocialUserAnalyticsData& other, const char* source)
{
    Schema::PlayerUserRequestEventData data;
    Describe(other, data);
    Post("social-info", "request", {.p1 = action, .p2 = source, .p5 = other.SocialId, .data = data});
}

void AddFriendRemoveEvent(const std::string& socialId, const Schema::PlayerUserOpponentRequestEventData& other,
    int friendsAmountAfterRemove, bool isBlocked)
{
    Post("social-info", "remove-friend",
        {.p1 = isBlocked ? "remove-block" : "remove", .p4 = friendsAmountAfterRemove, .p5 = socialId, .data = other});
}

void Describe(const Data::SocialUserAnalyticsData& user, Schema::PlayerUserRequestEventData& data)
{
    data.Uid = user.Uid;
    data.Name = user.Name;
    data.Flag = user.Flag;
    data.Trophies = user.TrophiesCount;
}

std::string GetDateText(std::optional<DateTime> date) { return date ? date->ToText("yyyy-MM-dd") : ""; }

}
