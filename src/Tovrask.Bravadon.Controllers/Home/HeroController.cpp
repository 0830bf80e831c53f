#include "Tovrask.Bravadon.Controllers/Home/HeroController.h"

#include "Tovrask.AssetBundles/IAssetLoader.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/Characters/CharacterViewConfigs.h"
#include "Tovrask.Bravadon.Config/Characters/HeroesCatalog.h"
#include "Tovrask.Bravadon.Views/Characters/HeroWorldView.h"
#include "Tovrask.Pooling/InstanceProvider.h"

namespace Tovrask::Bravadon::Controllers
{

void HeroController::LoadHero(const std::string& heroId, Host::ISceneObject& parent)
{
    const Config::HeroCatalogEntry* hero = catalogs.HeroesCatalog->GetEntry(heroId);
    if (!hero)
        throw ArgumentException("Hero with id " + heroId + " not found in the catalog", "heroId");
    if (heroId == currentHeroId)
        return;

    DestroyHero();
    const auto& config = assetFactory.Load<Config::HeroViewConfig>(hero->viewConfig);
    Views::HeroWorldView& view =
        Need(instanceProvider.GetInstance<Views::HeroWorldView>(config.heroWorldViewPrefabRef));
    view.SetParent(&parent, Host::Placement::KeepLocal);
    view.SetCharacter(heroId);
    view.SetIdleActionEnabled(true);
    currentHeroId = heroId;
    heroWorldView = &view;
}

void HeroController::DestroyHero()
{
    if (Views::HeroWorldView* view = heroWorldView.Get())
        instanceProvider.ReleaseInstance(*view);
    heroWorldView = {};
    currentHeroId.clear();
}

void HeroController::ForceHeroSpecialIdleAnimation()
{
    if (Views::HeroWorldView* view = heroWorldView.Get())
    {
        view->StopAllFxs();
        view->ForceHeroSpecialIdleAnimation();
    }
}

}
