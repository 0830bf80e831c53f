#pragma once

#include "Base/Time.h"
#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"

namespace Tovrask::Bravadon::Data
{

// A player in a row of a list. The names are ready for a label that interprets markup: the flag is added, and tags that
// players have typed are escaped.
struct SocialUserCellViewData
{
    std::string SocialId; // If this is empty, the row opens no profile.
    std::string GuildName;
    std::string UserNameWithFlag;
    bool IsOnline = false;
    Data::PlayerAvatarViewData PlayerAvatarViewData;
    int Trophies = 0;
    bool IsUserCurrentPlayer = false;
    bool IsCellOnCountdown = false; // If true, the player cannot be challenged again yet.
    DateTime CellCountdownFinishTime;
    bool IsUserBusy = false;
    int Index = 0; // zero-based, only set in lists that number their rows
};

}
