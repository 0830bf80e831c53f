#include "Tovrask.Bravadon.Controllers/Battles/BattlePlayerPanels.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RankViewConfig.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Config/Tournaments/TournamentsCatalog.h"
#include "Tovrask.Bravadon.Controllers/Home/HubController.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentConfig.h"

namespace Tovrask::Bravadon::Controllers
{

Data::TournamentPlayerViewData BattlePlayerPanels::GetViewData(
    const Data::TournamentPlayerData& player, const std::string& nameWithFlag, bool isEnemy) const
{
    const Config::TournamentCatalogEntry& rules = tournament.CatalogEntry;
    Data::TournamentPlayerViewData data{.Player = player, .NameWithFlag = nameWithFlag};
    if (const Ref<Data::HeroData>& hero = player.Army->Hero)
    {
        data.HeroViewData = GetHeroViewData(*hero, catalogs, assets);
        data.HeroViewData->HideHeroLevel = rules.hideHeroLevels;
        data.HeroViewData->UnknownLevel = player.UnknownLevel;
        data.ShowHealth = isEnemy ? rules.showEnemyHealth : rules.showPlayerHealth;
    }
    if (const Config::RankViewConfig* rank = TryGetRank(player))
    {
        data.RankImage = rank->iconRankWithOutline;
        data.RankGlow = rank->GlowColor();
    }
    return data;
}

const Config::RankViewConfig* BattlePlayerPanels::TryGetRank(const Data::TournamentPlayerData& player) const
{
    const auto* rank = tournament.CatalogEntry.IsRanked() ? catalogs.RanksCatalog->GetEntry(player.RankId) : nullptr;
    return rank ? &assets.Load<Config::RankViewConfig>(rank->viewConfig) : nullptr;
}

AssetReference BattlePlayerPanels::GetRankImage(const Data::TournamentPlayerData& player) const
{
    const Config::RankViewConfig* rank = TryGetRank(player);
    return rank ? rank->iconRankWithOutline : AssetReference();
}

}
