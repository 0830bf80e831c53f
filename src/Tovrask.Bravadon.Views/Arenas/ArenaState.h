#pragma once

namespace Tovrask::Bravadon::Views
{

enum class ArenaState
{
    Home,
    Tournament,
    TournamentTeamB, // seen from the other side
    GuildArenaHub,
    Custom, // The caller must provide a camera config.
};

}
