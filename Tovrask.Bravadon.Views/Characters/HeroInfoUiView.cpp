#include "Tovrask.Bravadon.Views/Characters/HeroInfoUiView.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Views
{

void HeroInfoUiView::SetHero(
    const std::string& heroId, const Data::HeroInfoViewData& info, const QColor& newOriginColor)
{
    originColor = newOriginColor;
    Q_EMIT originColorChanged();
    hero->SetCharacter(QString::fromStdString(heroId));
    heroNameText->SetText(info.HeroName);
    heroRarityText->SetText(info.HeroRarity);
    hitpointsText->SetText(std::to_string(info.MaxHealth));
    hitpointsGainText->SetText(Format("+{0}", info.HealthIncreaseInNextLevel));
    passiveAbilityText->SetText(info.PassiveAbilityText);
    triggeredAbilityText->SetText(info.TriggeredAbilityText);
}

void HeroInfoUiView::SetUpInfo(const Data::HeroDetailsData& details, bool showsProgress, bool showsNextLevel) const
{
    levelBadge->SetLevelSprite(details.LevelBadgeIcon);
    levelBadge->SetLevel(details.CharacterLevel);
    hitpointsGainText->SetActive(showsNextLevel);
    progressBar->SetActive(showsProgress);
    progressBar->UpdateCharacterProgressBar(details);
}

}
