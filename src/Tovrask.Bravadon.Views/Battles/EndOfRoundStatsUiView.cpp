#include "Tovrask.Bravadon.Views/Battles/EndOfRoundStatsUiView.h"

#include "Base/Format.h"
#include "Tovrask.Bravadon.Data/Battles/BattleData.h"
#include "Tovrask.Bravadon.Data/Battles/BattleViewData.h"

#include <cmath>

namespace Tovrask::Bravadon::Views
{

namespace
{

const char* KeyOfLoserText(Data::BattleResult result)
{
    switch (result)
    {
    case Data::BattleResult::Lost:
        return "battle_over.player_loses";
    case Data::BattleResult::Draw:
        return "battle_over.nobody_loses";
    case Data::BattleResult::Won:
        return "battle_over.enemy_loses";
    }
    throw ArgumentOutOfRangeException("result");
}

std::string Rounded(float value) { return std::to_string(std::lrint(value)); }

// Returns "+3" or "-3", and an empty text for 0.
std::string ToSignedText(long value)
{
    if (value == 0)
        return "";
    return value > 0 ? Format("+{0}", value) : std::to_string(value);
}

}

void EndOfRoundStatsUiView::SetDamageTexts(const Data::BattleOverViewData& data)
{
    whoLosesText->Localize(KeyOfLoserText(data.BattleResult));
    damageText->SetText(Rounded(data.RoundDamage));
    championsDamageText->SetText(Rounded(data.ChampionsDamage));
    heroDamageText->SetText(Rounded(data.HeroDamage));
    roundMultiplierText->SetText(Rounded(data.RoundMultiplier));

    // Artifacts can increase or reduce the damage.
    const float damageWithoutArtifacts = (data.ChampionsDamage + data.HeroDamage) * data.RoundMultiplier;
    const long artifactsDamage = std::lrint(data.RoundDamage) - std::lrint(damageWithoutArtifacts);
    artifactsDamageText->SetText(ToSignedText(artifactsDamage));
}

void EndOfRoundStatsUiView::SetBriefStatistics(const std::string& briefStatistics, bool visible)
{
    briefStatisticsText->SetActive(visible);
    briefStatisticsText->SetText(briefStatistics);
}

void EndOfRoundStatsUiView::ShowBriefStatisticsText(const std::string& briefStatistics)
{
    SetTotalDamageVisibility(false);
    SetBreakdownVisibility(false);
    SetBriefStatistics(briefStatistics, /*visible=*/true);
}

}
