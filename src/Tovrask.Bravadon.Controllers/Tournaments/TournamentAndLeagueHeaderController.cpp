#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentAndLeagueHeaderController.h"

#include "Tovrask.Bravadon.Config/Tournaments/GameModeViewConfig.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Contexts/Context.h"
#include "Tovrask.Bravadon.Controllers/Screens/ViewLoading.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Data/RankedMode/RankedModeData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarViewDataLoader.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentAndLeagueHeaderModel.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"

namespace Tovrask::Bravadon::Controllers
{

const Config::RankViewConfig* LoadRankViewConfig(
    Context& context, AssetBundles::IAssetLoaderFactory& assets, const Logic::TournamentConfig& tournament)
{
    const auto rank = context.User.CurrentPlayer()->ClassicRank();
    if (!rank || !tournament.CatalogEntry.IsRanked())
        return nullptr;
    return Logic::AvatarViewDataLoader(context.Application.Catalogs, assets).LoadRankIcon(rank->RankId);
}

Views::TournamentAndLeagueHeaderUiView& CreateTournamentAndLeagueHeader(Context& context,
    AssetBundles::IAssetLoaderFactory& assets, const Logic::TournamentConfig& tournament,
    const Logic::TournamentAndLeagueHeaderModel& texts, Host::ISceneObject& place)
{
    auto& header = CreateView<Views::TournamentAndLeagueHeaderUiView>(
        assets, tournament.ViewConfig().leaderboardHeaderPrefab, place);
    header.Initialize(texts.TournamentText, texts.LeagueText);
    header.SetRankedDecorationSprites(LoadRankViewConfig(context, assets, tournament));
    return header;
}

}
