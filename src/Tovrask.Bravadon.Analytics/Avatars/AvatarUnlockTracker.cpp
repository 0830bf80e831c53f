#include "Tovrask.Bravadon.Analytics/Avatars/AvatarUnlockTracker.h"

#include "Base/Unicode.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Data/Avatars/AvatarData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Analytics
{

namespace
{

const char* GetSourceType(const std::string& avatarId)
{
    return ToLowerCase(avatarId).find("season") == avatarId.npos ? "league-unlock" : "end-of-season";
}

template<class T>
void PostNew(const List<Ref<T>>& avatars, std::optional<size_t>& count, const char* type)
{
    const size_t known = count.value_or(avatars.size()); // The first call only remembers the count.
    count = avatars.size();
    for (size_t i = known; i < avatars.size(); i++)
        Post("avatar", "unlock", {.p1 = type, .p2 = avatars[i]->Id, .p5 = GetSourceType(avatars[i]->Id)});
}

}

void AvatarUnlockTracker::ScreenWasChanged()
{
    PostNew(Player().UnlockedAvatars, currentUnlockedAvatarCount, "avatar");
    PostNew(Player().UnlockedAvatarFrames, currentUnlockedAvatarFrameCount, "frame");
}

}
