#pragma once

#include "Tovrask.Bravadon.Data/Social/SocialUserCellViewData.h"

namespace Tovrask::Bravadon::Data
{

struct GuildUserCellViewData : SocialUserCellViewData
{
    std::string GuildRoleLocalizedText;
    int GuildSeasonScore = 0;
    std::string LastActiveText; // Empty when that is not known of every member.
};

}
