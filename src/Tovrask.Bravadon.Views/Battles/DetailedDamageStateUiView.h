#pragma once

#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStatsTabUiView.h"
#include "Tovrask.Bravadon.Views/Battles/EndOfRoundStatsUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"

namespace Tovrask::Bravadon::Data
{
enum class BattleResult;
}

namespace Tovrask::Bravadon::Views
{

// The screen with the statistics of a battle: a summary that opens and closes, and three lists.
class DetailedDamageStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnOpenRoundStatsButtonClicked() { return openRoundStatsButton->OnClicked; }
    Event<>& OnCollapseRoundStatsButtonClicked() { return collapseRoundStatsButton->OnClicked; }

    Views::BattleNumberUiView& BattleNumberUiView() const { return *battleNumber; }
    Event<>& OnTabClicked(Data::DetailedDamageTab tab) { return PartsOf(tab).button->OnClicked; }
    BattleStatsTabUiView& Tab(Data::DetailedDamageTab tab) const { return *PartsOf(tab).statistics; }

    void ShowBattleResult(Data::BattleResult battleResult);
    void SetupPreviousBattleStats(const Data::BattleOverViewData& data) { SetupRoundStats(data, true); }
    void SetupEndOfRoundStats(const Data::BattleOverViewData& data) { SetupRoundStats(data, false); }
    void ShowOnlyOpponentDefeatedLabel(const std::string& text) { damageDetails->ShowBriefStatisticsText(text); }
    void ExpandEndOfRoundStats() { SetRoundStatsExpanded(true); }
    void CollapseEndOfRoundStats() { SetRoundStatsExpanded(false); }
    void SetCurrentTab(Data::DetailedDamageTab tab);

private:
    struct TabParts
    {
        ButtonComponent* button;
        BattleStatsTabUiView* statistics;
    };

    TabParts PartsOf(Data::DetailedDamageTab tab) const;
    void SetupRoundStats(const Data::BattleOverViewData& data, bool isPreviousBattle);
    void SetRoundStatsExpanded(bool isExpanded);

    VIEW_PART(BattleNumberUiView, battleNumber)
    VIEW_PART(ButtonComponent, openRoundStatsButton)
    VIEW_PART(ButtonComponent, collapseRoundStatsButton)
    HOST_PART(SceneObject, collapsedEndOfRoundStats)
    HOST_PART(SceneObject, expandedEndOfRoundStats)
    HOST_PART(SceneObject, endOfRoundText)
    HOST_PART(SceneObject, previousBattleText)
    VIEW_PART(EndOfRoundStatsUiView, damageDetails)
    VIEW_PART(ButtonComponent, dealtDamageTabButton)
    VIEW_PART(ButtonComponent, receivedDamageTabButton)
    VIEW_PART(ButtonComponent, healingDoneTabButton)
    VIEW_PART(BattleStatsTabUiView, dealtDamageTab)
    VIEW_PART(BattleStatsTabUiView, receivedDamageTab)
    VIEW_PART(BattleStatsTabUiView, healingDoneTab)
    HOST_PART(Director, playerWonDirector)
    HOST_PART(Director, playerLostDirector)
    HOST_PART(Director, playerDrawDirector)
};

}
