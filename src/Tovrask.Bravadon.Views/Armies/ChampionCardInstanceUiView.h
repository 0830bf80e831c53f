#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionStaminaUiView.h"
#include "Tovrask.Bravadon.Views/Armies/CharacterLevelComponent.h"

namespace Tovrask::Bravadon::Data
{
struct ChampionPanelCardData;
struct ChampionPanelData;
struct CharacterStaminaData;
}

namespace Tovrask::Bravadon::Views
{

// A picture of a champion's card. It is used in the champion panel and on other screens.
class ChampionCardInstanceUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString progressBarFullSprite MEMBER progressBarFullSprite)
    Q_PROPERTY(QString progressBarFillingSprite MEMBER progressBarFillingSprite)
    Q_PROPERTY(QColor originColor READ OriginColor NOTIFY originColorChanged)

public:
    using SceneObject::SceneObject;

    void SetData(const Data::ChampionPanelCardData& card);

    void SetOriginSprite(const AssetReference& spriteOrigin) const;
    void SetClassSprite(const AssetReference& spriteClass) const;
    // `championStaminaData` is null outside stamina tournaments.
    void SetStaminaData(const Data::CharacterStaminaData* championStaminaData) const;
    void SetPotentialStamina(const Data::CharacterStaminaData& stamina, int potentialAmount) const;
    void SetLocked(bool isLocked) const; // true if the player does not own the champion
    void SetLevelBadgeVisible(bool isVisible) const { characterLevelComponent->SetActive(isVisible); }
    void SetUpgradeIndicatorVisible(bool isVisible) const { upgradeIcon->SetActive(isVisible); }
    void SetNewBadgeVisible(bool isVisible) const { newLabel->SetActive(isVisible); }
    void SetOriginVisible(bool isVisible) const { iconOrigin->SetActive(isVisible); }
    void SetProgressBarVisible(bool isVisible) const;
    void SetChampionName(const std::string& characterName) const;
    void SetShieldAndLevelColor(bool isUpgradable, bool isForeground) const
    {
        characterLevelComponent->SetColorForImageAndText(isUpgradable || isForeground);
    }

    Host::SceneObject& UpgradeIcon() const { return *upgradeIcon; }

Q_SIGNALS:
    void originColorChanged();

private:
    void SetImages(const Data::ChampionPanelCardData& card);
    void SetupProgressBar(const Data::ChampionPanelData& champion) const;
    QColor OriginColor() const { return originColor; }

    HOST_PART(ImageComponent, iconChampion)
    HOST_PART(ImageComponent, iconCardFrame)
    HOST_PART(ImageComponent, iconOrigin)
    HOST_PART(ImageComponent, iconClass)
    HOST_PART(SceneObject, newLabel)
    HOST_PART(SceneObject, upgradeIcon)
    HOST_PART(SceneObject, favoriteIcon)
    VIEW_PART(CharacterLevelComponent, characterLevelComponent)
    VIEW_PART(ChampionStaminaUiView, staminaUiView)
    OPTIONAL_HOST_PART(ImageComponent, tournamentIonCardFrame)
    OPTIONAL_HOST_PART(TextComponent, championName)
    OPTIONAL_HOST_PART(SceneObject, progressBarObject)
    OPTIONAL_HOST_PART(ImageComponent, currentProgressImage)
    OPTIONAL_HOST_PART(SceneObject, fullProgressBarObject) // shown at the last level
    QString progressBarFullSprite;
    QString progressBarFillingSprite;
    QColor originColor;
};

}
