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

// One picture of a champion's card. Other screens show it, too.
class ChampionCardInstanceUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* iconChampion MEMBER iconChampion REQUIRED)
    Q_PROPERTY(Host::ImageComponent* iconCardFrame MEMBER iconCardFrame REQUIRED)
    Q_PROPERTY(Host::ImageComponent* iconOrigin MEMBER iconOrigin REQUIRED)
    Q_PROPERTY(Host::ImageComponent* iconClass MEMBER iconClass REQUIRED)
    Q_PROPERTY(Host::SceneObject* newLabel MEMBER newLabel REQUIRED)
    Q_PROPERTY(Host::SceneObject* upgradeIcon MEMBER upgradeIcon REQUIRED)
    Q_PROPERTY(Host::SceneObject* favoriteIcon MEMBER favoriteIcon REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::CharacterLevelComponent* characterLevelComponent MEMBER characterLevelComponent
            REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ChampionStaminaUiView* staminaUiView MEMBER staminaUiView REQUIRED)
    Q_PROPERTY(Host::TextComponent* championName MEMBER championName)
    Q_PROPERTY(Host::SceneObject* progressBarObject MEMBER progressBarObject)
    Q_PROPERTY(Host::ImageComponent* currentProgressImage MEMBER currentProgressImage)
    Q_PROPERTY(Host::SceneObject* fullProgressBarObject MEMBER fullProgressBarObject) // shown at the last level
    Q_PROPERTY(QString progressBarFullSprite MEMBER progressBarFullSprite)
    Q_PROPERTY(QString progressBarFillingSprite MEMBER progressBarFillingSprite)
    Q_PROPERTY(QColor originColor READ OriginColor NOTIFY originColorChanged)

public:
    using SceneObject::SceneObject;

    void SetData(const Data::ChampionPanelCardData& card);

    void SetOriginSprite(const AssetReference& spriteOrigin) const;
    void SetClassSprite(const AssetReference& spriteClass) const;
    void SetStaminaData(const Data::CharacterStaminaData* championStaminaData) const; // Null: it never tires.
    void SetPotentialStamina(const Data::CharacterStaminaData& stamina, int potentialAmount) const;
    void SetLocked(bool isLocked) const; // The player does not own it.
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
    void SetupProgressBar(const Data::ChampionPanelData& champion) const;
    QColor OriginColor() const { return originColor; }

    Host::ImageComponent* iconChampion = nullptr;
    Host::ImageComponent* iconCardFrame = nullptr;
    Host::ImageComponent* iconOrigin = nullptr;
    Host::ImageComponent* iconClass = nullptr;
    Host::SceneObject* newLabel = nullptr;
    Host::SceneObject* upgradeIcon = nullptr;
    Host::SceneObject* favoriteIcon = nullptr;
    Views::CharacterLevelComponent* characterLevelComponent = nullptr;
    ChampionStaminaUiView* staminaUiView = nullptr;
    Host::TextComponent* championName = nullptr;
    Host::SceneObject* progressBarObject = nullptr;
    Host::ImageComponent* currentProgressImage = nullptr;
    Host::SceneObject* fullProgressBarObject = nullptr;
    QString progressBarFullSprite;
    QString progressBarFillingSprite;
    QColor originColor;
};

}
