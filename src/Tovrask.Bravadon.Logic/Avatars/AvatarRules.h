#pragma once

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

// The player always uses one avatar and one frame. These are the first ones that were unlocked, until the player
// chooses others. Avatars and frames that are unlocked later count as new until the player has looked at them.
namespace Tovrask::Bravadon::Logic
{

bool IsAvatarUnlocked(const Data::PlayerUserData& player, std::string_view id);
bool IsAvatarFrameUnlocked(const Data::PlayerUserData& player, std::string_view id);
void UnlockAvatar(Data::PlayerUserData& player, std::string_view id);
void UnlockAvatarFrame(Data::PlayerUserData& player, std::string_view id);

void EquipAvatar(Data::PlayerUserData& player, std::string_view id); // Throws if the avatar is locked.
void EquipAvatarFrame(Data::PlayerUserData& player, std::string_view id);
const std::string& GetEquippedAvatarId(const Data::PlayerUserData& player);
const std::string& GetEquippedAvatarFrameId(const Data::PlayerUserData& player);

bool IsAvatarNew(const Data::PlayerUserData& player, std::string_view id);
bool IsAvatarFrameNew(const Data::PlayerUserData& player, std::string_view id);
bool IsAnyAvatarOrFrameNew(const Data::PlayerUserData& player);
void SetAvatarAsViewed(Data::PlayerUserData& player, std::string_view id);
void SetAvatarFrameAsViewed(Data::PlayerUserData& player, std::string_view id);
void SetAllNewAvatarsAsViewed(Data::PlayerUserData& player);

}
