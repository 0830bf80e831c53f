#pragma once

#include "Tovrask.Bravadon.Views/Artifacts/ArtifactsPanelUiView.h"
#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsCardView.h"
#include "Tovrask.Bravadon.Views/Figures/Figure.h"

namespace Tovrask::Bravadon::Data
{

struct HeroDetailsData;
struct HeroInfoViewData;

}

namespace Tovrask::Bravadon::Views
{

// A hero with its abilities and the artifacts that it carries.
class HeroInfoUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor originColor READ OriginColor NOTIFY originColorChanged)

public:
    using SceneObject::SceneObject;

    void SetHero(const std::string& heroId, const Data::HeroInfoViewData& info, const QColor& newOriginColor);
    void SetUpInfo(const Data::HeroDetailsData& details, bool showsProgress, bool showsNextLevel) const;
    void HideLevel() const { levelBadge->SetActive(false); }
    ArtifactsPanelUiView& Artifacts() const { return *artifacts; }

Q_SIGNALS:
    void originColorChanged();

private:
    QColor OriginColor() const { return originColor; }

    VIEW_PART(Figure, hero)
    HOST_PART(TextComponent, heroNameText)
    HOST_PART(TextComponent, heroRarityText)
    VIEW_PART(CharacterLevelComponent, levelBadge)
    VIEW_PART(CharacterProgressBarUiView, progressBar)
    HOST_PART(TextComponent, hitpointsText)
    HOST_PART(TextComponent, hitpointsGainText)
    HOST_PART(TextComponent, passiveAbilityText)
    HOST_PART(TextComponent, triggeredAbilityText)
    VIEW_PART(ArtifactsPanelUiView, artifacts)
    QColor originColor;
};

}
