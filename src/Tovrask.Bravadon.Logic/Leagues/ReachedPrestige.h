#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// For tests and tools: the player has so many points, with the leagues, characters and features up to there.
void ReachPrestige(ApplicationContext& application, UserContext& user, int points);

// Also for them: all that lies on the way to the player's points, as the map of the leagues gives it.
void ClaimLeagueRewards(ApplicationContext& application, Data::PlayerUserData& player);

}
