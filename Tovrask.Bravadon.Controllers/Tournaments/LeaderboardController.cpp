#include "Tovrask.Bravadon.Controllers/Tournaments/LeaderboardController.h"

#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/UserData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/LeaderboardModel.h"
#include "Tovrask.Bravadon.Views/Tournaments/ScrollableLeaderboardUiView.h"

namespace Tovrask::Bravadon::Controllers
{

void ShowLeaderboard(Views::ScrollableLeaderboardUiView& view, const Logic::LeaderboardModel& model,
    const Config::Catalogs& catalogs, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    Data::LeaderboardViewData data;
    for (const Data::LeaderboardPlayerData& player : model.LeaderboardPlayers)
    {
        Data::HeroViewData hero = GetHeroViewData(*player.Player.Army->Hero, catalogs, assetFactory);
        hero.UnknownLevel = player.IsLevelUnknown;
        hero.HideHeroLevel = model.HideHeroLevels();
        data.TournamentPlayers.push_back({
            player,
            std::move(hero),
            model.TryGetNameWithFlag(*player.Player.User),
            model.Parameters.ShowRoundResults ? player.IsPreviousOpponent : player.IsCurrentOpponent,
            model.GetDetailedResult(player),
        });
    }
    view.Initialize(data);
}

}
