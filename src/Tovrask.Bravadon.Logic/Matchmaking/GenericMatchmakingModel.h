#pragma once

#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
struct RankCatalogEntry;
struct TournamentCatalogEntry;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

// The texts and data that are shown while the game searches for opponents.
struct GenericMatchmakingModel
{
    GenericMatchmakingModel(const Data::PlayerUserData& currentPlayer, const Config::Catalogs& catalogs,
        const TournamentConfig& config, bool showInfoTooltip, std::string_view arenaId);

    const Config::TournamentCatalogEntry& TournamentCatalogEntry;
    const Config::RankCatalogEntry* const CurrentRankCatalogEntry; // Null without a rank.
    const bool ShowInfoTooltip;
    const std::string SearchingText;
    const bool ShowSingleOpponent;
    const bool IsRankedGameMode;
    const Logic::TournamentAndLeagueHeaderModel TournamentAndLeagueHeaderModel;
};

// Chooses the hints that are shown during the search for opponents. The texts of the hints are numbered from 1.
class MatchmakingHintsModel
{
public:
    MatchmakingHintsModel();

    std::string GetRandomHint() const; // empty if there are no hints

private:
    int numberOfHints = 0;
};

}
