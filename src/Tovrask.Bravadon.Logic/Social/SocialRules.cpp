#include "Tovrask.Bravadon.Logic/Social/SocialRules.h"

#include "Tovrask.Bravadon.Networking/Social/SocialSchema.h"

namespace Tovrask::Bravadon::Logic
{

void AddFriendlyChallengeDataCooldown(Data::SocialData& social, const std::string& friendSocialId, int seconds)
{
    social.FriendlyChallengeCooldowns.push_back({friendSocialId, DateTime::UtcNow().AddSeconds(seconds)});
}

// Deletes the cooldowns that have ended, and returns the others.
const std::vector<Data::FriendlyChallengeRequestCooldownData>& GetActiveCooldowns(Data::SocialData& social)
{
    std::erase_if(social.FriendlyChallengeCooldowns, [](const auto& cooldown)
        { return cooldown.CooldownFinishTime && *cooldown.CooldownFinishTime <= DateTime::UtcNow(); });
    return social.FriendlyChallengeCooldowns;
}

std::optional<DateTime> GetFriendshipCreationDateTime(
    const Networking::SocialUserData& user, std::string_view friendSocialId)
{
    const auto* friendship = user.SocialData->Friends.TryGet(friendSocialId);
    if (!friendship || (*friendship)->DateCreated == 0)
        return std::nullopt;

    return DateTime::FromUnixMilliseconds((*friendship)->DateCreated);
}

bool IsSocialNotificationActive(const Data::SocialNotificationsData& notifications)
{
    return notifications.ShouldShowRequestsNotification || notifications.ShouldShowFriendListNotification ||
           !notifications.HasSeenSocialFeatureNotification;
}

}
