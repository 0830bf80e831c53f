#pragma once

#include "Tovrask.Bravadon.Data/Social/SocialData.h"

namespace Tovrask::Bravadon::Networking
{
struct SocialUserData;
}

namespace Tovrask::Bravadon::Logic
{

// After a friend has declined a challenge, the player must wait before challenging the same friend again.
void AddFriendlyChallengeDataCooldown(Data::SocialData& social, const std::string& friendSocialId, int seconds);
// Deletes the cooldowns that have ended, and returns the others.
const std::vector<Data::FriendlyChallengeRequestCooldownData>& GetActiveCooldowns(Data::SocialData& social);

std::optional<DateTime> GetFriendshipCreationDateTime(
    const Networking::SocialUserData& user, std::string_view friendSocialId);
bool IsSocialNotificationActive(const Data::SocialNotificationsData& notifications);

}
