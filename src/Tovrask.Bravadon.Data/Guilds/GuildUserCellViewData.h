#pragma once

#include "Tovrask.Bravadon.Data/Social/SocialUserCellViewData.h"

namespace Tovrask::Bravadon::Data
{

struct GuildUserCellViewData : SocialUserCellViewData
{
    std::string GuildRoleLocalizedText;
    int GuildSeasonScore = 0;
    // Empty if the time of the member's last activity is unknown. If any member of the guild has no activity data, this
    // text is empty for all members.
    std::string LastActiveText;
};

}
