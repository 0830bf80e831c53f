#pragma once

namespace Tovrask::Bravadon::Views
{

enum class ArenaState
{
    Home,
    Tournament,
    TournamentTeamB, // seen from the other side
    GuildArenaHub,
    Custom, // Whoever sets it says how the camera looks.
};

}
