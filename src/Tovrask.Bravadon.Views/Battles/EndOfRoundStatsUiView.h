#pragma once

#include "Tovrask.Bravadon.Views/Controls/LocalizedText.h"

namespace Tovrask::Bravadon::Data
{
struct BattleOverViewData;
}

namespace Tovrask::Bravadon::Views
{

// Shows how much damage the loser's hero took in a round, and how it adds up. A short text can replace these numbers.
class EndOfRoundStatsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    void SetDamageTexts(const Data::BattleOverViewData& data);
    void SetBreakdownVisibility(bool visible) { damageBreakdownContainer->SetActive(visible); }
    void SetTotalDamageVisibility(bool visible) { totalDamage->SetActive(visible); }
    void SetBriefStatistics(const std::string& briefStatistics, bool visible);
    void ShowBriefStatisticsText(const std::string& briefStatistics); // Hides everything else.

    std::string BriefStatistics() const { return briefStatisticsText->Text(); }

private:
    VIEW_PART(LocalizedText, whoLosesText)
    HOST_PART(TextComponent, damageText)
    HOST_PART(TextComponent, championsDamageText)
    HOST_PART(TextComponent, heroDamageText)
    HOST_PART(TextComponent, roundMultiplierText)
    HOST_PART(TextComponent, artifactsDamageText)
    HOST_PART(TextComponent, briefStatisticsText)
    HOST_PART(SceneObject, damageBreakdownContainer)
    HOST_PART(SceneObject, totalDamage)
};

}
