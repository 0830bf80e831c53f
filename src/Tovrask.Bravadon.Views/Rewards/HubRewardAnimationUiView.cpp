#include "Tovrask.Bravadon.Views/Rewards/HubRewardAnimationUiView.h"

#include "Host.Qt/Bundles/LoadView.h"
#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"
#include "Tovrask.Bravadon.Views/Characters/HeroUiView.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// `Cargo` is the class of the item that shows the reward during the flight. `fill` sets the content of this item.
template<class Cargo, class Fill>
CollectAnimationComponent& AddFlight(QQmlComponent& prefab, QQuickItem& parent, Fill fill)
{
    auto& flight = Host::LoadView<CollectAnimationComponent>(prefab, parent);
    fill(Need(flight.property("cargo").value<Cargo*>()));
    return flight;
}

}

CollectAnimationComponent& HubRewardAnimationUiView::AddCurrency(const AssetReference& icon)
{
    auto& flight =
        AddFlight<Host::ImageComponent>(*currencyReward, *this, [&](auto& picture) { ShowSprite(picture, icon); });
    // The trail consists of copies of the icon.
    flight.setProperty("trailPicture", flight.property("cargo").value<QObject*>()->property("source"));
    return flight;
}

CollectAnimationComponent& HubRewardAnimationUiView::AddArtifact(const AssetReference& icon, float iconScale)
{
    return AddFlight<Host::ImageComponent>(*artifactReward, *this,
        [&](auto& picture)
        {
            ShowSprite(picture, icon);
            picture.setScale(iconScale);
        });
}

CollectAnimationComponent& HubRewardAnimationUiView::AddChampion(const Data::ChampionPanelCardData& champion)
{
    return AddFlight<ChampionCardInstanceUiView>(*championReward, *this, [&](auto& card) { card.SetData(champion); });
}

CollectAnimationComponent& HubRewardAnimationUiView::AddHero(const Data::HeroViewData& hero)
{
    return AddFlight<HeroUiView>(*heroReward, *this,
        [&](auto& card)
        {
            card.Initialize(hero);
            card.SetLevelBadgeVisibility(false);
        });
}

}
