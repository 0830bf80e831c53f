#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"

#include "Tovrask.Bravadon.Data/Avatars/AvatarData.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"

namespace Tovrask::Bravadon::Logic
{

using namespace Data;

// These templates work for avatars and for frames.
namespace
{

template<class Avatar>
Ref<Avatar> Find(const List<Ref<Avatar>>& avatars, std::string_view id)
{
    const auto found = std::ranges::find_if(avatars, [=](const auto& avatar) { return avatar->Id == id; });
    return found == avatars.end() ? nullptr : *found;
}

template<class Avatar>
void Unlock(List<Ref<Avatar>>& avatars, std::string_view id)
{
    if (Find(avatars, id))
        return;

    auto avatar = New<Avatar>();
    avatar->Id = id;
    // The player always uses an avatar, so the first one is equipped at once.
    const bool isFirst = avatars.empty();
    avatar->IsEquipped = isFirst;
    avatar->IsNew = !isFirst;
    avatars.Add(avatar);
}

template<class Avatar>
void Equip(const List<Ref<Avatar>>& avatars, std::string_view id, const char* errorText)
{
    const Ref<Avatar> chosen = Find(avatars, id);
    if (!chosen)
        throw ArgumentException(errorText + std::string(id));

    for (const auto& avatar : avatars)
        avatar->IsEquipped = avatar == chosen;
}

template<class Avatar>
const std::string& GetEquippedId(const List<Ref<Avatar>>& avatars)
{
    if (avatars.empty())
        throw InvalidOperationException("The player has no avatars or frames.");

    for (const auto& avatar : avatars)
        if (avatar->IsEquipped)
            return avatar->Id;
    return avatars.front()->Id; // A damaged save may contain no equipped avatar.
}

template<class Avatar>
bool IsNew(const List<Ref<Avatar>>& avatars, std::string_view id)
{
    const Ref<Avatar> avatar = Find(avatars, id);
    return avatar && avatar->IsNew;
}

template<class Avatar>
bool IsAnyNew(const List<Ref<Avatar>>& avatars)
{
    return std::ranges::any_of(avatars, [](const auto& avatar) { return avatar->IsNew; });
}

template<class Avatar>
void SetAsViewed(const List<Ref<Avatar>>& avatars, std::string_view id)
{
    if (const Ref<Avatar> avatar = Find(avatars, id))
        avatar->IsNew = false;
}

}

bool IsAvatarUnlocked(const PlayerUserData& player, std::string_view id)
{
    return Find(player.UnlockedAvatars, id) != nullptr;
}

bool IsAvatarFrameUnlocked(const PlayerUserData& player, std::string_view id)
{
    return Find(player.UnlockedAvatarFrames, id) != nullptr;
}

void UnlockAvatar(PlayerUserData& player, std::string_view id) { Unlock(player.UnlockedAvatars, id); }

void UnlockAvatarFrame(PlayerUserData& player, std::string_view id) { Unlock(player.UnlockedAvatarFrames, id); }

void EquipAvatar(PlayerUserData& player, std::string_view id)
{
    Equip(player.UnlockedAvatars, id, "Can't equip avatar that isn't unlocked. Avatar id: ");
}

void EquipAvatarFrame(PlayerUserData& player, std::string_view id)
{
    Equip(player.UnlockedAvatarFrames, id, "Can't equip avatar frame that isn't unlocked. Avatar frame id: ");
}

const std::string& GetEquippedAvatarId(const PlayerUserData& player) { return GetEquippedId(player.UnlockedAvatars); }

const std::string& GetEquippedAvatarFrameId(const PlayerUserData& player)
{
    return GetEquippedId(player.UnlockedAvatarFrames);
}

bool IsAvatarNew(const PlayerUserData& player, std::string_view id) { return IsNew(player.UnlockedAvatars, id); }

bool IsAvatarFrameNew(const PlayerUserData& player, std::string_view id)
{
    return IsNew(player.UnlockedAvatarFrames, id);
}

bool IsAnyAvatarOrFrameNew(const PlayerUserData& player)
{
    return IsAnyNew(player.UnlockedAvatars) || IsAnyNew(player.UnlockedAvatarFrames);
}

void SetAvatarAsViewed(PlayerUserData& player, std::string_view id) { SetAsViewed(player.UnlockedAvatars, id); }

void SetAvatarFrameAsViewed(PlayerUserData& player, std::string_view id)
{
    SetAsViewed(player.UnlockedAvatarFrames, id);
}

void SetAllNewAvatarsAsViewed(PlayerUserData& player)
{
    for (const auto& frame : player.UnlockedAvatarFrames)
        frame->IsNew = false;
    for (const auto& avatar : player.UnlockedAvatars)
        avatar->IsNew = false;
}

}
