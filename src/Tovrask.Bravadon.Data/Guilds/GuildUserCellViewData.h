#pragma once

#include "Tovrask.Bravadon.Data/Social/SocialUserCellViewData.h"

namespace Tovrask::Bravadon::Data
{

struct GuildUserCellViewData : SocialUserCellViewData
{
    std::string GuildRoleLocalizedText;
    int GuildSeasonScore = 0;
    // Empty if the time of the member's last activity is unknown. Also empty for all members if the server has sent no
    // activity data for one of them.
    std::string LastActiveText;
};

}
