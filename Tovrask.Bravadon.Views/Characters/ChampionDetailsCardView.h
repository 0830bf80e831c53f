#pragma once

#include "Tovrask.Bravadon.Views/Armies/CharacterLevelComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"

namespace Tovrask::Bravadon::Data
{

struct CharacterDetailsViewData;
struct ChampionDetailsViewData;

}

namespace Tovrask::Bravadon::Simulation
{

struct ChampionSpecification;

}

namespace Tovrask::Bravadon::Views
{

// What a champion can do in numbers, and what the next level adds.
class ChampionDetailsAbilityInfoUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::TextComponent* healthText MEMBER healthText REQUIRED)
    Q_PROPERTY(Host::TextComponent* damageText MEMBER damageText REQUIRED)
    Q_PROPERTY(Host::TextComponent* dpsText MEMBER dpsText REQUIRED)
    Q_PROPERTY(Host::TextComponent* defenseText MEMBER defenseText REQUIRED)
    Q_PROPERTY(Host::TextComponent* attackSpeedText MEMBER attackSpeedText REQUIRED)
    Q_PROPERTY(Host::TextComponent* attackRangeText MEMBER attackRangeText REQUIRED)
    Q_PROPERTY(Host::TextComponent* healthUpgradeText MEMBER healthUpgradeText REQUIRED)
    Q_PROPERTY(Host::TextComponent* damageUpgradeText MEMBER damageUpgradeText REQUIRED)
    Q_PROPERTY(Host::TextComponent* dpsUpgradeText MEMBER dpsUpgradeText REQUIRED)
    Q_PROPERTY(Host::TextComponent* abilityNameText MEMBER abilityNameText REQUIRED)
    Q_PROPERTY(Host::TextComponent* abilityDescriptionText MEMBER abilityDescriptionText REQUIRED)

public:
    using SceneObject::SceneObject;

    void Init(const Data::ChampionDetailsViewData& champion) const;

private:
    Host::TextComponent* healthText = nullptr;
    Host::TextComponent* damageText = nullptr;
    Host::TextComponent* dpsText = nullptr;
    Host::TextComponent* defenseText = nullptr;
    Host::TextComponent* attackSpeedText = nullptr;
    Host::TextComponent* attackRangeText = nullptr;
    Host::TextComponent* healthUpgradeText = nullptr;
    Host::TextComponent* damageUpgradeText = nullptr;
    Host::TextComponent* dpsUpgradeText = nullptr;
    Host::TextComponent* abilityNameText = nullptr;
    Host::TextComponent* abilityDescriptionText = nullptr;
};

// How many cards of a character the player has, of those that the next level needs.
class CharacterProgressBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Host::ImageComponent* characterCurrentProgressBar MEMBER characterCurrentProgressBar REQUIRED)
    Q_PROPERTY(Host::TextComponent* cardDuplicatesToUpgrade MEMBER cardDuplicatesToUpgrade REQUIRED)
    Q_PROPERTY(Host::SceneObject* maxCharacterLevelText MEMBER maxCharacterLevelText REQUIRED)
    Q_PROPERTY(QString progressBarFullSprite MEMBER progressBarFullSprite)
    Q_PROPERTY(QString progressBarFillingSprite MEMBER progressBarFillingSprite)

public:
    using SceneObject::SceneObject;

    void UpdateCharacterProgressBar(const Data::CharacterDetailsViewData& character) const;

private:
    Host::ImageComponent* characterCurrentProgressBar = nullptr;
    Host::TextComponent* cardDuplicatesToUpgrade = nullptr;
    Host::SceneObject* maxCharacterLevelText = nullptr;
    QString progressBarFullSprite;
    QString progressBarFillingSprite;
};

struct ChampionDetailsPictures
{
    AssetReference ChampionFullTexture;
    AssetReference ClassIcon; // Minions have none of these.
    AssetReference OriginIcon;
    QColor OriginColor = Qt::gray;
};

class ChampionDetailsCardView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::ChampionDetailsAbilityInfoUiView* abilityInfo MEMBER abilityInfo REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::CharacterProgressBarUiView* progressBar MEMBER progressBar REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::CharacterLevelComponent* levelBadge MEMBER levelBadge REQUIRED)
    Q_PROPERTY(Host::ImageComponent* championTexture MEMBER championTexture REQUIRED)
    Q_PROPERTY(Host::ImageComponent* championClassIcon MEMBER championClassIcon REQUIRED)
    Q_PROPERTY(Host::ImageComponent* championOriginIcon MEMBER championOriginIcon REQUIRED)
    Q_PROPERTY(Host::TextComponent* championNameText MEMBER championNameText REQUIRED)
    Q_PROPERTY(Host::TextComponent* championRarityText MEMBER championRarityText REQUIRED)
    Q_PROPERTY(QColor originColor READ OriginColor NOTIFY originColorChanged)

public:
    using SceneObject::SceneObject;

    void SetCardData(const Data::ChampionDetailsViewData& champion, const ChampionDetailsPictures& pictures);

Q_SIGNALS:
    void originColorChanged();

private:
    QColor OriginColor() const { return originColor; }

    ChampionDetailsAbilityInfoUiView* abilityInfo = nullptr;
    CharacterProgressBarUiView* progressBar = nullptr;
    CharacterLevelComponent* levelBadge = nullptr;
    Host::ImageComponent* championTexture = nullptr;
    Host::ImageComponent* championClassIcon = nullptr;
    Host::ImageComponent* championOriginIcon = nullptr;
    Host::TextComponent* championNameText = nullptr;
    Host::TextComponent* championRarityText = nullptr;
    QColor originColor;
};

}
