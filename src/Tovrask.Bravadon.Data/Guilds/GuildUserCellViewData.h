#pragma once

#include "Tovrask.Bravadon.Data/Social/SocialUserCellViewData.h"

namespace Tovrask::Bravadon::Data
{

struct GuildUserCellViewData : SocialUserCellViewData
{
    std::string GuildRoleLocalizedText;
    int GuildSeasonScore = 0;
    std::string LastActiveText; // empty unless it is known for all members
};

}
