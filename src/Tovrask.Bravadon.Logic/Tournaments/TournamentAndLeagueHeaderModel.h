#pragma once

#include <string>

namespace Tovrask::Bravadon::Config
{
struct ArenaCatalogEntry;
}

namespace Tovrask::Bravadon::Logic
{

class TournamentConfig;

// The two lines of a title: "Ranked" over "Root Circle".
struct TournamentAndLeagueHeaderModel
{
    TournamentAndLeagueHeaderModel(const TournamentConfig& tournament, const Config::ArenaCatalogEntry& arena);

    std::string TournamentText;
    std::string LeagueText;
};

}
