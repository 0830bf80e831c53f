#pragma once

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;

// If the backend changes the prestige range of the player's league, this adjusts the player's points, so that the
// progress in the league stays the same. Also limits prestige points to the end of the last league.
void AdjustLeaguesProgression(Data::PlayerUserData& player, const ApplicationContext& application);

}
