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
    Q_PROPERTY(Host::TextComponent* playerNameText MEMBER playerNameText REQUIRED)
    Q_PROPERTY(Host::ImageComponent* heroImage MEMBER heroImage REQUIRED)
    Q_PROPERTY(Host::SceneObject* levelBadge MEMBER levelBadge REQUIRED)
    Q_PROPERTY(Host::ImageComponent* levelBadgeImage MEMBER levelBadgeImage REQUIRED)
    Q_PROPERTY(Host::TextComponent* levelText MEMBER levelText REQUIRED)
    Q_PROPERTY(Host::SceneObject* healthPanel MEMBER healthPanel REQUIRED)
    Q_PROPERTY(Host::TextComponent* healthText MEMBER healthText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::SkewedRectangleComponent* healthFill MEMBER healthFill REQUIRED)
    Q_PROPERTY(Host::Director* healthChangeDirector MEMBER healthChangeDirector REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* heroButton MEMBER heroButton REQUIRED)
    Q_PROPERTY(Host::SceneObject* upgradableGlow MEMBER upgradableGlow REQUIRED)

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

    Host::TextComponent* playerNameText = nullptr;
    Host::ImageComponent* heroImage = nullptr;
    Host::SceneObject* levelBadge = nullptr;
    Host::ImageComponent* levelBadgeImage = nullptr;
    Host::TextComponent* levelText = nullptr;
    Host::SceneObject* healthPanel = nullptr;
    Host::TextComponent* healthText = nullptr;
    SkewedRectangleComponent* healthFill = nullptr;
    Host::Director* healthChangeDirector = nullptr;
    ButtonComponent* heroButton = nullptr;
    Host::SceneObject* upgradableGlow = nullptr;
    float maxHealth = 0;
    std::unique_ptr<Tovrask::Timeline::FloatTweenTrack> healthTrack;
};

}
