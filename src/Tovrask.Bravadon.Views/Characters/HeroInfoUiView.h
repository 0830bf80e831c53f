#pragma once

#include "Tovrask.Bravadon.Views/Armies/CharacterLevelComponent.h"
#include "Tovrask.Bravadon.Views/Artifacts/ArtifactsPanelUiView.h"
#include "Tovrask.Bravadon.Views/Characters/CharacterProgressBarUiView.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"

namespace Tovrask::AssetBundles
{
class ViewTemplate;
}

namespace Tovrask::Bravadon::Data
{
struct HeroDetailsData;
struct HeroInfoViewData;
}

namespace Tovrask::Bravadon::Views
{

struct HeroPictures
{
    std::string HeroId; // selects the figure that is shown
    float Size = 1;
    AssetReference PassiveAbilityIcon;
    AssetReference TriggeredAbilityIcon;
    QColor OriginColor;
    QColor RarityColor;
};

// A hero with its abilities and artifacts.
class HeroInfoUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor originColor MEMBER originColor NOTIFY heroChanged)
    Q_PROPERTY(QColor rarityColor MEMBER rarityColor NOTIFY heroChanged)
    Q_PROPERTY(float heroSize MEMBER heroSize NOTIFY heroChanged)

public:
    using SceneObject::SceneObject;

    ButtonComponent& PassiveAbilityButton() const { return *passiveAbilityButton; }
    ButtonComponent& TriggeredAbilityButton() const { return *triggeredAbilityButton; }
    ButtonComponent& LockedHitpointsButton() const { return *lockedHitpointsButton; } // inactive by default
    CharacterProgressBarUiView& ProgressBar() const { return *progressBar; }
    ArtifactsPanelUiView& Artifacts() const { return *artifacts; }

    void SetHero(const Data::HeroInfoViewData& info, const HeroPictures& pictures);
    void SetHeroVfx(const AssetBundles::ViewTemplate* effect); // an effect around the hero, or null for no effect
    void SetUpInfo(const Data::HeroDetailsData& details, bool showsNextLevel) const;
    void ToggleCharacterLevelComponent(bool isActive) const { levelBadge->SetActive(isActive); }

Q_SIGNALS:
    void heroChanged();

private:
    VIEW_PART(Figure, hero)
    HOST_PART(SceneObject, effectHolder)
    HOST_PART(TextComponent, heroNameText)
    HOST_PART(TextComponent, heroRarityText)
    VIEW_PART(CharacterLevelComponent, levelBadge)
    VIEW_PART(CharacterProgressBarUiView, progressBar)
    HOST_PART(TextComponent, awardedCardsText)
    HOST_PART(TextComponent, hitpointsText)
    HOST_PART(TextComponent, hitpointsGainText)
    VIEW_PART(ButtonComponent, lockedHitpointsButton)
    VIEW_PART(ButtonComponent, passiveAbilityButton)
    HOST_PART(ImageComponent, passiveAbilityIcon)
    HOST_PART(TextComponent, passiveAbilityText)
    VIEW_PART(ButtonComponent, triggeredAbilityButton)
    HOST_PART(ImageComponent, triggeredAbilityIcon)
    HOST_PART(TextComponent, triggeredAbilityText)
    VIEW_PART(ArtifactsPanelUiView, artifacts)
    QColor originColor;
    QColor rarityColor;
    float heroSize = 1;
};

}
