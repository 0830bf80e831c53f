#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Views
{

void ChampionCardInstanceUiView::SetImages(const Data::ChampionPanelCardData& card)
{
    const Config::ChampionCatalogEntry* champion = card.ChampionPanelData.CatalogEntry;
    const Config::OriginsCatalogEntry* origin = champion ? champion->origin : nullptr;
    originColor = origin ? ToQt(origin->uiColor) : QColor(Qt::gray);
    Q_EMIT originColorChanged();

    SetOriginSprite(card.IconOrigin);
    SetClassSprite(card.IconClass);
    ShowSprite(*iconChampion, card.IconChampion);
    ShowSprite(*iconCardFrame, card.IconRarityFrame);
    if (tournamentIonCardFrame)
        ShowSprite(*tournamentIonCardFrame, card.TournamentIconRarityFrame);
}

// If the champion has stamina data, the card shows the stamina instead of the level, the progress and the badges.
void ChampionCardInstanceUiView::SetData(const Data::ChampionPanelCardData& card)
{
    const Data::ChampionPanelData& champion = card.ChampionPanelData;
    SetImages(card);
    SetupProgressBar(champion);
    characterLevelComponent->SetLevel(champion.Level);
    characterLevelComponent->SetLevelSprite(card.IconLevelBadge);

    const bool showsBadges = !champion.StaminaData;
    SetLevelBadgeVisible(showsBadges && champion.HasLevelBadge);
    SetProgressBarVisible(showsBadges && champion.HasLevelBadge);
    SetUpgradeIndicatorVisible(showsBadges && champion.IsUpgradable);
    favoriteIcon->SetActive(showsBadges && champion.IsFavorite);
    SetNewBadgeVisible(showsBadges && champion.HasNewBadge);
    SetStaminaData(champion.StaminaData.Get());
}

void ChampionCardInstanceUiView::SetOriginSprite(const AssetReference& spriteOrigin) const
{
    ShowSprite(*iconOrigin, spriteOrigin);
    iconOrigin->SetActive(spriteOrigin.RuntimeKeyIsValid());
}

void ChampionCardInstanceUiView::SetClassSprite(const AssetReference& spriteClass) const
{
    ShowSprite(*iconClass, spriteClass);
    iconClass->SetActive(spriteClass.RuntimeKeyIsValid());
}

void ChampionCardInstanceUiView::SetupProgressBar(const Data::ChampionPanelData& champion) const
{
    if (!currentProgressImage || !fullProgressBarObject)
        return;

    currentProgressImage->SetActive(!champion.IsCharacterMaxLevel);
    fullProgressBarObject->SetActive(champion.IsCharacterMaxLevel);
    double progress = 0;
    if (champion.DuplicatesRequired > 0) // The last level has no next upgrade.
        progress = double(champion.CurrentDuplicatesAmount) / champion.DuplicatesRequired;
    currentProgressImage->SetFillAmount(std::min(progress, 1.));
    currentProgressImage->SetSource(progress < 1 ? progressBarFillingSprite : progressBarFullSprite);
}

void ChampionCardInstanceUiView::SetStaminaData(const Data::CharacterStaminaData* championStaminaData) const
{
    staminaUiView->SetActive(championStaminaData);
    if (championStaminaData)
        SetPotentialStamina(*championStaminaData, /*potentialAmount=*/0);
}

void ChampionCardInstanceUiView::SetPotentialStamina(
    const Data::CharacterStaminaData& stamina, int potentialAmount) const
{
    staminaUiView->UpdateStamina(stamina.Current, stamina.Max, potentialAmount);
}

// A locked champion is shown as a silhouette without its level and progress.
void ChampionCardInstanceUiView::SetLocked(bool isLocked) const
{
    iconChampion->SetOverlay(isLocked ? SilhouetteColor : QColor(Qt::transparent));
    SetProgressBarVisible(!isLocked);
    SetLevelBadgeVisible(!isLocked);
}

void ChampionCardInstanceUiView::SetProgressBarVisible(bool isVisible) const
{
    if (progressBarObject)
        progressBarObject->SetActive(isVisible);
}

void ChampionCardInstanceUiView::SetChampionName(const std::string& characterName) const
{
    if (championName)
        championName->SetText(characterName);
}

}
