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
    Q_PROPERTY(Tovrask::Bravadon::Views::Figure* hero MEMBER hero REQUIRED)
    Q_PROPERTY(Host::TextComponent* heroNameText MEMBER heroNameText REQUIRED)
    Q_PROPERTY(Host::TextComponent* heroRarityText MEMBER heroRarityText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::CharacterLevelComponent* levelBadge MEMBER levelBadge REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::CharacterProgressBarUiView* progressBar MEMBER progressBar REQUIRED)
    Q_PROPERTY(Host::TextComponent* hitpointsText MEMBER hitpointsText REQUIRED)
    Q_PROPERTY(Host::TextComponent* hitpointsGainText MEMBER hitpointsGainText REQUIRED)
    Q_PROPERTY(Host::TextComponent* passiveAbilityText MEMBER passiveAbilityText REQUIRED)
    Q_PROPERTY(Host::TextComponent* triggeredAbilityText MEMBER triggeredAbilityText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ArtifactsPanelUiView* artifacts MEMBER artifacts REQUIRED)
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

    Figure* hero = nullptr;
    Host::TextComponent* heroNameText = nullptr;
    Host::TextComponent* heroRarityText = nullptr;
    CharacterLevelComponent* levelBadge = nullptr;
    CharacterProgressBarUiView* progressBar = nullptr;
    Host::TextComponent* hitpointsText = nullptr;
    Host::TextComponent* hitpointsGainText = nullptr;
    Host::TextComponent* passiveAbilityText = nullptr;
    Host::TextComponent* triggeredAbilityText = nullptr;
    ArtifactsPanelUiView* artifacts = nullptr;
    QColor originColor;
};

}
