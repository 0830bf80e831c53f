#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// For tests and tools. Gives the player this number of points, with the leagues, characters and features that they
// unlock.
void ReachPrestige(ApplicationContext& application, UserContext& user, int points);

// For tests and tools. Gives the player all rewards up to the current points, as the league map would.
void ClaimLeagueRewards(ApplicationContext& application, Data::PlayerUserData& player);

}
