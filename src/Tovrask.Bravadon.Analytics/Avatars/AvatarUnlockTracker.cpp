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

// Reports the avatars that were added to the end of the list since the last call. The first call only stores the count.
template<class T>
void PostNewAvatars(const List<Ref<T>>& avatars, std::optional<size_t>& lastCount, const char* type)
{
    const size_t firstNew = lastCount.value_or(avatars.size());
    lastCount = avatars.size();
    for (size_t i = firstNew; i < avatars.size(); i++)
        Post("avatar", "unlock", {.p1 = type, .p2 = avatars[i]->Id, .p5 = GetSourceType(avatars[i]->Id)});
}

}

void AvatarUnlockTracker::ScreenWasChanged()
{
    PostNewAvatars(Player().UnlockedAvatars, currentUnlockedAvatarCount, "avatar");
    PostNewAvatars(Player().UnlockedAvatarFrames, currentUnlockedAvatarFrameCount, "frame");
}

}
