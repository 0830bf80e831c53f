#include "Tovrask.Bravadon.Views/Rewards/HubRewardAnimationUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// Returns the item that shows the reward during the flight.
template<class T>
T& GetCargo(const CollectAnimationComponent& flight)
{
    return Need(flight.property("cargo").value<T*>());
}

}

CollectAnimationComponent& HubRewardAnimationUiView::AddCurrency(const AssetReference& icon)
{
    auto& flight = Host::LoadView<CollectAnimationComponent>(*currencyReward, *this);
    auto& picture = GetCargo<Host::ImageComponent>(flight);
    ShowSprite(picture, icon);
    flight.setProperty("trailPicture", picture.property("source")); // The trail consists of copies of the icon.
    return flight;
}

CollectAnimationComponent& HubRewardAnimationUiView::AddArtifact(const AssetReference& icon, float iconScale)
{
    auto& flight = Host::LoadView<CollectAnimationComponent>(*artifactReward, *this);
    auto& picture = GetCargo<Host::ImageComponent>(flight);
    ShowSprite(picture, icon);
    picture.setScale(iconScale);
    return flight;
}

CollectAnimationComponent& HubRewardAnimationUiView::AddChampion(const Data::ChampionPanelCardData& champion)
{
    auto& flight = Host::LoadView<CollectAnimationComponent>(*championReward, *this);
    GetCargo<ChampionCardInstanceUiView>(flight).SetData(champion);
    return flight;
}

CollectAnimationComponent& HubRewardAnimationUiView::AddHero(const Data::HeroViewData& hero)
{
    auto& flight = Host::LoadView<CollectAnimationComponent>(*heroReward, *this);
    auto& card = GetCargo<HeroUiView>(flight);
    card.Initialize(hero);
    card.SetLevelBadgeVisibility(false);
    return flight;
}

}
