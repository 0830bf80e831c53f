#pragma once

namespace Tovrask::Bravadon::Views
{

enum class ArenaState
{
    Home,
    Tournament,
    TournamentTeamB, // like Tournament, but seen from the other side of the board
    GuildArenaHub,
    Custom, // The caller must provide a camera config.
};

}
