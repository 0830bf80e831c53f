#pragma once

#include "Host/Scene/Color.h"
#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"

namespace Tovrask::Bravadon::Data
{

// The texts of both structs in this file may contain markup.
struct GuildChatMessageCellViewData
{
    PlayerAvatarViewData AvatarViewData;
    std::string UserName;
    std::string GuildRole;
    std::string Timestamp;
    std::string Message;
    bool IsOnline = false;
};

struct GuildChatStatusChangeCellViewData
{
    std::string StatusChangeMessage;
    Host::Color TextColor;
    int GradientMapIndex = 0; // for the background
};

}
