#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Home/HeroStatsUiViews.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Data
{
struct TournamentPlayerViewData;
}

namespace Tovrask::Bravadon::Views
{

// A player's hero: picture, level, player's name and remaining health.
class HeroDetailsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(bool isOfDarkFaction MEMBER isOfDarkFaction NOTIFY factionChanged)

public:
    using SceneObject::SceneObject;

    Event<>& OnHeroClicked() { return heroButton->OnClicked; }
    ButtonComponent& HeroButton() const { return *heroButton; }

    void UpdateTournamentPlayerView(const Data::TournamentPlayerViewData& player);
    void DisplayUpgradableGlow(bool isVisible) const { upgradableGlow->SetActive(isVisible); }
    void SetLevelVisibility(bool isVisible) const { levelBadge->SetActive(isVisible); }
    void SetDarkFactionHero() { setProperty("isOfDarkFaction", true); }

    // Shows these stats instead of the health.
    HeroStatsBaseUiView& CreateCustomHeroStatsUiView(const AssetBundles::ViewTemplate& stats);

    // Shows the previous health. The timeline then animates it to the current health. EndHealthChange shows the current
    // health at once.
    void PrepareHealthChange(const Data::HeroData& hero)
    {
        statsUiView->SetData(&hero, /*showHealth=*/true, /*animateHealthChange=*/true);
    }
    void EndHealthChange() { statsUiView->EndHealthChange(); }
    Host::Director& HealthChangeDirector() const { return statsUiView->HealthChangeDirector(); }
    Host::Director& DamageTextDirector() const { return statsUiView->DamageTextDirector(); }
    Host::Director& HealTextDirector() const { return statsUiView->HealTextDirector(); }

Q_SIGNALS:
    void factionChanged();

private:
    HOST_PART(TextComponent, playerNameText)
    HOST_PART(ImageComponent, heroImage)
    HOST_PART(SceneObject, levelBadge)
    HOST_PART(ImageComponent, levelBadgeImage)
    HOST_PART(TextComponent, levelText)
    VIEW_PART(HeroStatsUiView, statsUiView)
    VIEW_PART(ButtonComponent, heroButton)
    HOST_PART(SceneObject, upgradableGlow)
    HeroStatsBaseUiView* statsOverride = nullptr;
    bool isOfDarkFaction = false;
};

}
