#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct ArenaCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;

// The two lines of a title: "Tournament" over "Forest League".
struct TournamentAndLeagueHeaderModel
{
    TournamentAndLeagueHeaderModel(const TournamentConfig& tournament, const Config::ArenaCatalogEntry& arena);

    std::string TournamentText;
    std::string LeagueText;
};

}
