#pragma once

namespace Tovrask::Bravadon::Logic
{
struct ApplicationContext;
class UserContext;

// For tests and tools: the player has so many points, with the leagues, characters and features up to there.
void ReachPrestige(ApplicationContext& application, UserContext& user, int points);
}
