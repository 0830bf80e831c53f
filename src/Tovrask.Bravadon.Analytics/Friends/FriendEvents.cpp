#include "Tovrask.Bravadon.Analytics/Friends/FriendEvents.h"

#include "Tovrask.Bravadon.Analytics/AnalyticsEvent.h"
#include "Tovrask.Bravadon.Data/Social/SocialData.h"
#include "Tovrask.Bravadon.Logic/Social/SocialContext.h"
#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"
#include "Tovrask.Bravadon.Logic/Social/SocialUserDataProvider.h"
#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Analytics
{

void AddFriendRequestEvent(const char* action, const Data::SocialUserAnalyticsData& other, const char* source)
{
    Schema::PlayerUserRequestEventData data;
    CopyUser(other, data);
    Post("social-info", "request", {.p1 = action, .p2 = source, .p5 = other.SocialId, .data = data});
}

void CopyUser(const Data::SocialUserAnalyticsData& user, Schema::PlayerUserRequestEventData& data)
{
    data.Name = user.Name;
    data.Flag = user.Flag;
    data.Trophies = user.TrophiesCount;
}

void CopyUser(const Networking::SocialUserData& user, Schema::PlayerDescriptionEventData& data)
{
    data.Id = user.SocialId;
    data.Name = user.Name();
    data.Flag = user.CountryCode();
    data.Trophies = user.Trophies();
}

std::string GetDateText(std::optional<DateTime> date) { return date ? date->ToText("yyyy-MM-dd") : ""; }

std::string GetFriendshipDateText(const Logic::SocialContext& social, const std::string& otherId)
{
    const Ref<Networking::SocialUserData>& player = social.SocialUser.GetData();
    return player ? GetDateText(Logic::GetFriendshipCreationDateTime(*player, otherId)) : "";
}

}
