#pragma once

#include "Base/Time.h"
#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"

namespace Tovrask::Bravadon::Data
{

// A player as a row of a list shows one. The names are marked up, and escaped already.
struct SocialUserCellViewData
{
    std::string SocialId; // Empty: the row leads to no profile.
    std::string GuildName;
    std::string UserNameWithFlag;
    bool IsOnline = false;
    Data::PlayerAvatarViewData PlayerAvatarViewData;
    int Trophies = 0;
    bool IsUserCurrentPlayer = false;
    bool IsCellOnCountdown = false; // They cannot be challenged again yet.
    DateTime CellCountdownFinishTime;
    bool IsUserBusy = false;
    int Index = 0; // in lists that count their rows
};

}
