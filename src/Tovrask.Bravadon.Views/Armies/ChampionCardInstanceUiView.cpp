#include "Tovrask.Bravadon.Views/Armies/ChampionCardInstanceUiView.h"

#include "Tovrask.Bravadon.Config/Characters/ChampionsCatalog.h"
#include "Tovrask.Bravadon.Config/Synergies/SynergiesCatalog.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"

namespace Tovrask::Bravadon::Views
{

// If the champion has stamina data, the card shows the stamina instead of the level, the progress and the badges.
void ChampionCardInstanceUiView::SetData(const Data::ChampionPanelCardData& card)
{
    const Data::ChampionPanelData& champion = card.ChampionPanelData;
    const Config::OriginsCatalogEntry* origin = champion.CatalogEntry ? champion.CatalogEntry->origin : nullptr;
    originColor = origin ? ToQt(origin->uiColor) : QColor(Qt::gray);
    Q_EMIT originColorChanged();

    SetOriginSprite(card.IconOrigin);
    SetClassSprite(card.IconClass);
    ShowSprite(*iconChampion, card.IconChampion);
    ShowSprite(*iconCardFrame, card.IconRarityFrame);
    if (tournamentIonCardFrame)
        ShowSprite(*tournamentIonCardFrame, card.TournamentIconRarityFrame);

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
    const double progress =
        champion.DuplicatesRequired > 0 ? double(champion.CurrentDuplicatesAmount) / champion.DuplicatesRequired : 0;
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

// For the cards of the album. They show the level and the progress of each champion that the player owns.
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
