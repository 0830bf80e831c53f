#pragma once

#include "Tovrask.Bravadon.Views/Armies/ChampionStaminaUiView.h"
#include "Tovrask.Bravadon.Views/Armies/CharacterLevelComponent.h"
#include "Tovrask.Bravadon.Views/Characters/CharacterProgressBarUiView.h"
#include "Tovrask.Bravadon.Views/Characters/FavoriteButtonComponent.h"

namespace Tovrask::Bravadon::Data
{
struct ChampionDetailsViewData;
}

namespace Tovrask::Bravadon::Views
{

// The stats and the ability of a champion. If the player has enough cards for the next level, this view also shows what
// that level adds.
class ChampionDetailsAbilityInfoUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void Init(const Data::ChampionDetailsViewData& champion, const AssetReference& abilityIcon) const;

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
    HOST_PART(ImageComponent, championAbilityIcon)
};

enum class ChampionStatInfo
{
    Defense,
    Attack,
    AttackRate,
    Dps,
    Health,
    AttackRange,
    Ability,
};

struct ChampionDetailsPictures
{
    AssetReference ChampionFullTexture;
    AssetReference ClassIcon; // Empty for giants, which belong to no class.
    AssetReference OriginIcon;
    QColor OriginColor = Qt::gray;
    QColor RarityColor = Qt::gray;
    AssetReference AbilityIcon;
};

class ChampionDetailsCardView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QColor originColor MEMBER originColor NOTIFY colorsChanged)
    Q_PROPERTY(QColor rarityColor MEMBER rarityColor NOTIFY colorsChanged)

public:
    using SceneObject::SceneObject;

    Event<ChampionStatInfo, ButtonComponent*> OnClickStatInfo;

    ButtonComponent& ClassButton() const { return *championClassButton; }
    ButtonComponent& OriginButton() const { return *championOriginButton; }
    ChampionDetailsAbilityInfoUiView& AbilityInfo() const { return *abilityInfo; }
    CharacterProgressBarUiView& ProgressBar() const { return *progressBar; }
    FavoriteButtonComponent& FavoriteButton() const { return *favoriteButton; } // hidden at first

    void SetCardData(const Data::ChampionDetailsViewData& champion, const ChampionDetailsPictures& pictures);

Q_SIGNALS:
    void colorsChanged();

protected:
    void OnCreated() override;

private:
    VIEW_PART(ChampionDetailsAbilityInfoUiView, abilityInfo)
    VIEW_PART(CharacterProgressBarUiView, progressBar)
    VIEW_PART(CharacterLevelComponent, levelBadge)
    HOST_PART(ImageComponent, championTexture)
    HOST_PART(ImageComponent, championClassIcon)
    HOST_PART(ImageComponent, championOriginIcon)
    HOST_PART(TextComponent, championNameText)
    HOST_PART(TextComponent, championRarityText)
    VIEW_PART(ChampionStaminaUiView, championStaminaView)
    VIEW_PART(FavoriteButtonComponent, favoriteButton)
    VIEW_PART(ButtonComponent, championClassButton)
    VIEW_PART(ButtonComponent, championOriginButton)
    VIEW_PART(ButtonComponent, defenseFieldButton)
    VIEW_PART(ButtonComponent, attackFieldButton)
    VIEW_PART(ButtonComponent, attackRateFieldButton)
    VIEW_PART(ButtonComponent, dpsFieldButton)
    VIEW_PART(ButtonComponent, healthFieldButton)
    VIEW_PART(ButtonComponent, rangeFieldButton)
    VIEW_PART(ButtonComponent, abilityFieldButton)
    QColor originColor;
    QColor rarityColor;
};

}
