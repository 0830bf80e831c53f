#pragma once

#include "Tovrask.Bravadon.Views/Tournaments/TournamentAndLeagueHeaderUiView.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Logic
{
class TournamentConfig;
struct TournamentAndLeagueHeaderModel;
}

namespace Tovrask::Bravadon::Controllers
{

struct Context;

// Returns the view config of the player's rank, or null if the player has no rank or the tournament is not ranked.
const Config::RankViewConfig* LoadRankViewConfig(
    Context& context, AssetBundles::IAssetLoaderFactory& assets, const Logic::TournamentConfig& tournament);

// Creates the header with the title of the game mode, and fills in its texts.
Views::TournamentAndLeagueHeaderUiView& CreateTournamentAndLeagueHeader(Context& context,
    AssetBundles::IAssetLoaderFactory& assets, const Logic::TournamentConfig& tournament,
    const Logic::TournamentAndLeagueHeaderModel& texts, Host::ISceneObject& place);

}
