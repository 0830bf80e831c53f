#include "Tovrask.Bravadon.Views/Characters/HeroInfoUiView.h"

#include "Base/Format.h"
#include "Tovrask.AssetBundles/ViewTemplate.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Views
{

void HeroInfoUiView::SetHero(const Data::HeroInfoViewData& info, const HeroPictures& pictures)
{
    originColor = pictures.OriginColor;
    rarityColor = pictures.RarityColor;
    heroSize = pictures.Size;
    Q_EMIT heroChanged();
    hero->SetCharacter(QString::fromStdString(pictures.HeroId));
    ShowSprite(*passiveAbilityIcon, pictures.PassiveAbilityIcon);
    ShowSprite(*triggeredAbilityIcon, pictures.TriggeredAbilityIcon);

    heroNameText->SetText(info.HeroName);
    heroRarityText->SetText(info.HeroRarity);
    awardedCardsText->SetActive(info.ShowDuplicates);
    awardedCardsText->SetText(Format("x{0}", info.DuplicateAmount));
    hitpointsText->SetText(std::to_string(info.MaxHealth));
    hitpointsGainText->SetText(Format("+{0}", info.HealthIncreaseInNextLevel));
    passiveAbilityText->SetText(info.PassiveAbilityText);
    triggeredAbilityText->SetText(info.TriggeredAbilityText);
}

void HeroInfoUiView::SetHeroVfx(const AssetBundles::ViewTemplate* effect)
{
    for (Host::ISceneObject* previous : effectHolder->Children())
        previous->Destroy();
    if (effect)
        effect->Create(effectHolder);
}

void HeroInfoUiView::SetUpInfo(const Data::HeroDetailsData& details, bool showsNextLevel) const
{
    levelBadge->SetLevelSprite(details.LevelBadgeIcon);
    levelBadge->SetLevel(details.CharacterLevel);
    hitpointsGainText->SetActive(showsNextLevel);
    progressBar->UpdateCharacterProgressBar(details);
}

}
