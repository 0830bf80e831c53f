#pragma once

#include "Tovrask.Bravadon.Data/Social/SocialData.h"

namespace Tovrask::Bravadon::Logic
{
// A friend who was challenged cannot be challenged again at once.
void AddFriendlyChallengeDataCooldown(Data::SocialData& social, const std::string& friendSocialId, int seconds);
const std::vector<Data::FriendlyChallengeRequestCooldownData>& GetActiveCooldowns(Data::SocialData& social);

bool IsSocialNotificationActive(const Data::SocialNotificationsData& notifications);
}
