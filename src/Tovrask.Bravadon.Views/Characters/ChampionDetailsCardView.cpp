#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsCardView.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* HiddenStatText = "???";
constexpr float FixedPointError = 0.01f; // Fixed-point numbers turn 0.8 into 0.800003. This must not be rounded up.

// The stats that grow with the level.
struct LeveledStats
{
    int health;
    int damage;
    int dps;
};

LeveledStats GetLeveledStats(const Simulation::ChampionSpecification& champion, int level)
{
    const float health = champion.GetLeveledHealth(level).AsFloatUnsafe();
    const float damage = champion.GetLeveledAttack(level).AsFloatUnsafe();
    const float dps = damage * champion.AttackRatePerSecond.AsFloatUnsafe();
    // The dps is rounded up, but the small error of fixed-point numbers must not add 1.
    return {
        .health = ToInt32(RoundEven(health)),
        .damage = ToInt32(RoundEven(damage)),
        .dps = ToInt32(std::ceil(dps - FixedPointError)),
    };
}

}

void ChampionDetailsAbilityInfoUiView::Init(
    const Data::ChampionDetailsViewData& champion, const AssetReference& abilityIcon) const
{
    const Simulation::ChampionSpecification& specification = Need(champion.ChampionSpecificationConfig);
    const LeveledStats now = GetLeveledStats(specification, champion.CharacterLevel);
    const auto show = [&](Host::TextComponent& text, int value)
    { text.SetText(champion.IsChampionLevelHidden ? HiddenStatText : std::to_string(value)); };
    show(*healthText, now.health);
    show(*damageText, now.damage);
    show(*dpsText, now.dps);
    defenseText->SetText(std::to_string(specification.Defense));
    attackRangeText->SetText(std::to_string(specification.AttackRange));
    attackSpeedText->SetText(
        FormatAll(Culture::Current(), "{0:0.00}", {specification.AttackRatePerSecond.AsFloatUnsafe()}));
    ShowSprite(*championAbilityIcon, abilityIcon);
    abilityNameText->SetText(champion.LocalizedAbilityName);
    abilityDescriptionText->SetText(champion.LocalizedAbilityText);

    const LeveledStats next =
        GetLeveledStats(specification, champion.CharacterLevel + champion.HasEnoughDuplicatesToUpgrade);
    const auto showGrowth = [&](Host::TextComponent& text, int growth)
    { text.SetText(champion.HasEnoughDuplicatesToUpgrade ? Format("+{0}", growth) : ""); };
    showGrowth(*healthUpgradeText, next.health - now.health);
    showGrowth(*damageUpgradeText, next.damage - now.damage);
    showGrowth(*dpsUpgradeText, next.dps - now.dps);
}

void ChampionDetailsCardView::OnCreated()
{
    SceneObject::OnCreated();
    const std::pair<ChampionStatInfo, ButtonComponent*> fields[] = {
        {ChampionStatInfo::Defense, defenseFieldButton},
        {ChampionStatInfo::Attack, attackFieldButton},
        {ChampionStatInfo::AttackRate, attackRateFieldButton},
        {ChampionStatInfo::Dps, dpsFieldButton},
        {ChampionStatInfo::Health, healthFieldButton},
        {ChampionStatInfo::AttackRange, rangeFieldButton},
        {ChampionStatInfo::Ability, abilityFieldButton},
    };
    for (const auto& [stat, button] : fields)
        button->OnClicked.Add([this, stat, button] { OnClickStatInfo.Raise(stat, button); });
}

void ChampionDetailsCardView::SetCardData(
    const Data::ChampionDetailsViewData& champion, const ChampionDetailsPictures& pictures)
{
    originColor = pictures.OriginColor;
    rarityColor = pictures.RarityColor;
    Q_EMIT colorsChanged();
    ShowSprite(*championTexture, pictures.ChampionFullTexture);
    ShowSprite(*championClassIcon, pictures.ClassIcon);
    ShowSprite(*championOriginIcon, pictures.OriginIcon);
    championClassButton->SetActive(pictures.ClassIcon.RuntimeKeyIsValid());
    championOriginButton->SetActive(pictures.OriginIcon.RuntimeKeyIsValid());
    championNameText->SetText(champion.LocalizedChampionName);
    championRarityText->SetText(champion.LocalizedChampionRarity);

    levelBadge->SetLevelSprite(champion.LevelBadgeIcon);
    if (champion.IsChampionLevelHidden)
        levelBadge->SetUnknownLevel();
    else
        levelBadge->SetLevel(champion.CharacterLevel);

    abilityInfo->Init(champion, pictures.AbilityIcon);

    const bool collectsCards = champion.IsProgressBarVisible || champion.IsCharacterMaxLevel;
    progressBar->SetActive(collectsCards && !champion.IsWholeProgressBarHidden && !champion.StaminaData);
    progressBar->UpdateCharacterProgressBar(champion);
    championStaminaView->SetActive(static_cast<bool>(champion.StaminaData));
    if (champion.StaminaData)
        championStaminaView->UpdateStamina(champion.StaminaData->Current, champion.StaminaData->Max);
}

}
