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

// The look of the player's rank. Null without one, and where the tournament is not ranked.
const Config::RankViewConfig* LoadRankViewConfig(
    Context& context, AssetBundles::IAssetLoaderFactory& assets, const Logic::TournamentConfig& tournament);

// Places the title of this way of playing, and fills it.
Views::TournamentAndLeagueHeaderUiView& CreateTournamentAndLeagueHeader(Context& context,
    AssetBundles::IAssetLoaderFactory& assets, const Logic::TournamentConfig& tournament,
    const Logic::TournamentAndLeagueHeaderModel& texts, Host::ISceneObject& place);

}
