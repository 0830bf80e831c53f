#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// When the backend moves the prestige range of the player's league, the player stays as far through it as before.
// Also keeps prestige points from growing beyond the last league.
void AdjustLeaguesProgression(Data::PlayerUserData& player, const ApplicationContext& application);

}
