#include "Tovrask.Bravadon.Controllers/Home/HubController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Config/Currencies/RaritiesCatalog.h"
#include "Tovrask.Bravadon.Data/Armies/ArmyData.h"
#include "Tovrask.Bravadon.Data/Characters/HeroData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentPlayerViewData.h"
#include "Tovrask.Bravadon.Logic/Home/HubModel.h"
#include "Tovrask.Bravadon.Views/Home/HubUiView.h"
#include "Tovrask.Localization/Localizer.h"

namespace Tovrask::Bravadon::Controllers
{

Data::HeroViewData GetHeroViewData(
    const Config::HeroCatalogEntry& hero, int level, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    return {
        .HeroLevel = level,
        .HeroIcon = assetFactory.Load<Config::HeroViewConfig>(hero.viewConfig).heroIcon,
        .HeroRarityBorder = Need(hero.rarity).heroDetailsRarityBorderSprite,
        .LevelBadgeIcon = hero.rarity->characterLevelBadge,
    };
}

Data::HeroViewData GetHeroViewData(
    const Data::HeroData& hero, const Config::Catalogs& catalogs, AssetBundles::IAssetLoaderFactory& assetFactory)
{
    return GetHeroViewData(Need(catalogs.HeroesCatalog->GetEntry(hero.Id)), hero.Level, assetFactory);
}

void HubController::UpdateHeroInfo()
{
    const Data::HeroData& hero = Need(model.PlayerArmyData->Hero);
    Data::TournamentPlayerViewData player{
        .Player = {.Army = model.PlayerArmyData},
        .HeroViewData = GetHeroViewData(hero, catalogs, assetFactory),
        .ShowHealth = model.ShowPlayerHealth,
    };
    player.HeroViewData->HideHeroLevel = !model.ShowHeroLevel;

    // New players have not chosen a name yet.
    player.NameWithFlag = model.IsInitialTutorialDone()
                              ? model.PlayerUserName()
                              : Localizer::Instance().GetText(catalogs.HeroesCatalog->GetEntry(hero.Id)->heroNameKey);
    uiView.HeroDetailsUiView().UpdateTournamentPlayerView(player);
    uiView.HeroDetailsUiView().DisplayUpgradableGlow(model.DisplayUpgradableHeroGlow());
}

void HubController::UpdateHeroInfoWithHealthRatio(float healthRatio)
{
    model.PlayerArmyData->Hero->HealthRatio = healthRatio;
    UpdateHeroInfo();
}

void HubController::Hide() { uiView.SetActive(false); }

}
