#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Controls/SkewedRectangleComponent.h"
#include "Tovrask.Timeline/TweenValueTrack.h"

namespace Tovrask::Bravadon::Data
{

struct HeroData;
struct TournamentPlayerViewData;

}

namespace Tovrask::Bravadon::Views
{

// A player's hero: its picture, its level, whose it is, and how much health it has left.
class HeroDetailsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<>& OnHeroClicked() { return heroButton->OnClicked; }

    void UpdateTournamentPlayerView(const Data::TournamentPlayerViewData& player);
    void DisplayUpgradableGlow(bool isVisible) const { upgradableGlow->SetActive(isVisible); }

    // Shows what the hero had before its last battle. The timeline leads to what is left, at the latest when it is
    // ended.
    void PrepareHealthChange(const Data::HeroData& hero);
    void EndHealthChange();
    Host::Director& HealthChangeDirector() const { return *healthChangeDirector; }

protected:
    void OnCreated() override;

private:
    void ShowHealth(float newHealth);

    HOST_PART(TextComponent, playerNameText)
    HOST_PART(ImageComponent, heroImage)
    HOST_PART(SceneObject, levelBadge)
    HOST_PART(ImageComponent, levelBadgeImage)
    HOST_PART(TextComponent, levelText)
    HOST_PART(SceneObject, healthPanel)
    HOST_PART(TextComponent, healthText)
    VIEW_PART(SkewedRectangleComponent, healthFill)
    HOST_PART(Director, healthChangeDirector)
    VIEW_PART(ButtonComponent, heroButton)
    HOST_PART(SceneObject, upgradableGlow)
    float maxHealth = 0;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> healthTrack;
};

}
