#include "Tovrask.Bravadon.Views/Characters/ChampionDetailsCardView.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterViewData.h"
#include "Tovrask.Bravadon.Simulation/Data/ChampionSpecification.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

constexpr const char* HiddenStatText = "???";

// Those that grow with the level.
struct LeveledStats
{
    LeveledStats(const Simulation::ChampionSpecification& champion, int level)
        : health(ToInt32(RoundEven(champion.GetLeveledHealth(level).AsFloatUnsafe()))),
          damage(ToInt32(RoundEven(champion.GetLeveledAttack(level).AsFloatUnsafe()))),
          dps(ToInt32(std::ceil(
              champion.GetLeveledAttack(level).AsFloatUnsafe() * champion.AttackRatePerSecond.AsFloatUnsafe())))
    {
    }

    int health;
    int damage;
    int dps;
};

}

void ChampionDetailsAbilityInfoUiView::Init(const Data::ChampionDetailsViewData& champion) const
{
    const Simulation::ChampionSpecification& specification = Need(champion.ChampionSpecificationConfig);
    const LeveledStats now(specification, champion.CharacterLevel);
    const auto show = [&](Host::TextComponent& text, int value)
    { text.SetText(champion.IsChampionLevelHidden ? HiddenStatText : std::to_string(value)); };
    show(*healthText, now.health);
    show(*damageText, now.damage);
    show(*dpsText, now.dps);
    defenseText->SetText(std::to_string(specification.Defense));
    attackRangeText->SetText(std::to_string(specification.AttackRange));
    attackSpeedText->SetText(Format("{0:0.00}", specification.AttackRatePerSecond.AsFloatUnsafe()));
    abilityNameText->SetText(champion.LocalizedAbilityName);
    abilityDescriptionText->SetText(champion.LocalizedAbilityText);

    const LeveledStats next(specification, champion.CharacterLevel + champion.HasEnoughDuplicatesToUpgrade);
    const auto showGrowth = [&](Host::TextComponent& text, int growth)
    { text.SetText(champion.HasEnoughDuplicatesToUpgrade ? Format("+{0}", growth) : ""); };
    showGrowth(*healthUpgradeText, next.health - now.health);
    showGrowth(*damageUpgradeText, next.damage - now.damage);
    showGrowth(*dpsUpgradeText, next.dps - now.dps);
}

void CharacterProgressBarUiView::UpdateCharacterProgressBar(const Data::CharacterDetailsViewData& character) const
{
    const double progress =
        character.DuplicatesRequired > 0 ? double(character.CurrentDuplicatesAmount) / character.DuplicatesRequired : 1;
    maxCharacterLevelText->SetActive(character.IsCharacterMaxLevel);
    cardDuplicatesToUpgrade->SetActive(!character.IsCharacterMaxLevel);
    cardDuplicatesToUpgrade->SetText(
        Format("{0} / {1}", character.CurrentDuplicatesAmount, character.DuplicatesRequired));
    characterCurrentProgressBar->SetFillAmount(std::min(progress, 1.));
    characterCurrentProgressBar->SetSource(progress < 1 ? progressBarFillingSprite : progressBarFullSprite);
}

void ChampionDetailsCardView::SetCardData(
    const Data::ChampionDetailsViewData& champion, const ChampionDetailsPictures& pictures)
{
    originColor = pictures.OriginColor;
    Q_EMIT originColorChanged();
    ShowSprite(*championTexture, pictures.ChampionFullTexture);
    ShowSprite(*championClassIcon, pictures.ClassIcon);
    ShowSprite(*championOriginIcon, pictures.OriginIcon);
    championNameText->SetText(champion.LocalizedChampionName);
    championRarityText->SetText(champion.LocalizedChampionRarity);

    levelBadge->SetLevelSprite(champion.LevelBadgeIcon);
    if (champion.IsChampionLevelHidden)
        levelBadge->SetUnknownLevel();
    else
        levelBadge->SetLevel(champion.CharacterLevel);

    abilityInfo->Init(champion);
    progressBar->SetActive(champion.IsProgressBarVisible);
    progressBar->UpdateCharacterProgressBar(champion);
}

}
