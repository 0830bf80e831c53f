#pragma once

#include "Tovrask.Bravadon.Analytics/Schema/SocialRecords.h"

namespace Tovrask::Bravadon::Data
{
struct SocialUserAnalyticsData;
}

namespace Tovrask::Bravadon::Logic
{
class SocialContext;
}

namespace Tovrask::Bravadon::Networking
{
struct SocialUserData;
}

// Analytics data about friend requests and other players, used by several trackers.
namespace Tovrask::Bravadon::Analytics
{

// The action is "sent", "accept", "cancel", "decline" or "decline-block"; the source is what was pressed, such as
// "quickButton".
void AddFriendRequestEvent(const char* action, const Data::SocialUserAnalyticsData& other, const char* source);

void CopyUser(const Data::SocialUserAnalyticsData& user, Schema::PlayerUserRequestEventData& data);
void CopyUser(const Networking::SocialUserData& user, Schema::PlayerDescriptionEventData& data);

std::string GetDateText(std::optional<DateTime> date); // "2024-03-05"; empty without a date
// Returns the date on which the player and the other player became friends. Empty if they are not friends, or if the
// player's social data is not loaded yet.
std::string GetFriendshipDateText(const Logic::SocialContext& social, const std::string& otherId);

}
