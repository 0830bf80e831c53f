#pragma once

#include <array>
#include <string>
#include <string_view>
#include <vector>

// Names for invented players and guilds.
namespace Tovrask::Bravadon::Logic::GuildInfoMockUserData
{

extern const std::array<std::string_view, 20> MockGuildName;
extern const std::array<std::string_view, 20> MockGuildDescriptions; // in the order of MockGuildName
const std::vector<std::string>& MockUsersName();                     // 1,499 names; only "Richbeam" occurs twice

}
