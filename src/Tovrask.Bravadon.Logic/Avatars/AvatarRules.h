#pragma once

#include <string>
#include <string_view>

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

// The player wears one avatar and one frame: the first that was unlocked, until another is chosen. Later ones are new
// until they are looked at.
namespace Tovrask::Bravadon::Logic
{

bool IsAvatarUnlocked(const Data::PlayerUserData& player, std::string_view id);
bool IsAvatarFrameUnlocked(const Data::PlayerUserData& player, std::string_view id);
void UnlockAvatar(Data::PlayerUserData& player, std::string_view id);
void UnlockAvatarFrame(Data::PlayerUserData& player, std::string_view id);

void EquipAvatar(Data::PlayerUserData& player, std::string_view id); // Throws unless it is unlocked.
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
