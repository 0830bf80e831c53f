#pragma once

#include <string>

namespace Tovrask::Bravadon::Data
{
struct TournamentData;
}

namespace Tovrask::Bravadon::Logic
{

std::string GetTournamentStandings(const Data::TournamentData& tournament); // Wins and losses: "2:1".

}
