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

}

void EndOfRoundStatsUiView::SetDamageTexts(const Data::BattleOverViewData& data)
{
    whoLosesText->Localize(KeyOfLoserText(data.BattleResult));

    const auto rounded = [](float value) { return std::to_string(std::lrint(value)); };
    damageText->SetText(rounded(data.RoundDamage));
    championsDamageText->SetText(rounded(data.ChampionsDamage));
    heroDamageText->SetText(rounded(data.HeroDamage));
    roundMultiplierText->SetText(rounded(data.RoundMultiplier));
    // The rest of the damage comes from artifacts. It is negative if they reduced the damage.
    const long artifacts =
        std::lrint(data.RoundDamage) - std::lrint((data.ChampionsDamage + data.HeroDamage) * data.RoundMultiplier);
    artifactsDamageText->SetText(artifacts == 0 ? "" : Format(artifacts > 0 ? "+{0}" : "{0}", artifacts));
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
