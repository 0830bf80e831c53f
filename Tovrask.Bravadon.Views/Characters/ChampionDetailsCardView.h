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

public:
    using SceneObject::SceneObject;

    void Init(const Data::ChampionDetailsViewData& champion) const;

private:
    HOST_PART(TextComponent, healthText)
    HOST_PART(TextComponent, damageText)
    HOST_PART(TextComponent, dpsText)
    HOST_PART(TextComponent, defenseText)
    HOST_PART(TextComponent, attackSpeedText)
    HOST_PART(TextComponent, attackRangeText)
    HOST_PART(TextComponent, healthUpgradeText)
    HOST_PART(TextComponent, damageUpgradeText)
    HOST_PART(TextComponent, dpsUpgradeText)
    HOST_PART(TextComponent, abilityNameText)
    HOST_PART(TextComponent, abilityDescriptionText)
};

// How many cards of a character the player has, of those that the next level needs.
class CharacterProgressBarUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString progressBarFullSprite MEMBER progressBarFullSprite)
    Q_PROPERTY(QString progressBarFillingSprite MEMBER progressBarFillingSprite)

public:
    using SceneObject::SceneObject;

    void UpdateCharacterProgressBar(const Data::CharacterDetailsViewData& character) const;

private:
    HOST_PART(ImageComponent, characterCurrentProgressBar)
    HOST_PART(TextComponent, cardDuplicatesToUpgrade)
    HOST_PART(SceneObject, maxCharacterLevelText)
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
    Q_PROPERTY(QColor originColor READ OriginColor NOTIFY originColorChanged)

public:
    using SceneObject::SceneObject;

    void SetCardData(const Data::ChampionDetailsViewData& champion, const ChampionDetailsPictures& pictures);

Q_SIGNALS:
    void originColorChanged();

private:
    QColor OriginColor() const { return originColor; }

    VIEW_PART(ChampionDetailsAbilityInfoUiView, abilityInfo)
    VIEW_PART(CharacterProgressBarUiView, progressBar)
    VIEW_PART(CharacterLevelComponent, levelBadge)
    HOST_PART(ImageComponent, championTexture)
    HOST_PART(ImageComponent, championClassIcon)
    HOST_PART(ImageComponent, championOriginIcon)
    HOST_PART(TextComponent, championNameText)
    HOST_PART(TextComponent, championRarityText)
    QColor originColor;
};

}
