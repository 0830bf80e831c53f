#pragma once

#include "Tovrask.Bravadon.Views/Battles/BattleNumberUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleStatsTabUiView.h"
#include "Tovrask.Bravadon.Views/Battles/EndOfRoundStatsUiView.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Data
{

enum class BattleResult;

}

namespace Tovrask::Bravadon::Views
{

// Who did what in a battle: a summary that opens and closes, and three lists.
class DetailedDamageStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleNumberUiView* battleNumber MEMBER battleNumber REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* closeButton MEMBER closeButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* openRoundStatsButton MEMBER openRoundStatsButton REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::ButtonComponent* collapseRoundStatsButton MEMBER collapseRoundStatsButton REQUIRED)
    Q_PROPERTY(Host::SceneObject* collapsedEndOfRoundStats MEMBER collapsedEndOfRoundStats REQUIRED)
    Q_PROPERTY(Host::SceneObject* expandedEndOfRoundStats MEMBER expandedEndOfRoundStats REQUIRED)
    Q_PROPERTY(Host::SceneObject* endOfRoundText MEMBER endOfRoundText REQUIRED)
    Q_PROPERTY(Host::SceneObject* previousBattleText MEMBER previousBattleText REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::EndOfRoundStatsUiView* damageDetails MEMBER damageDetails REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* dealtDamageTabButton MEMBER dealtDamageTabButton REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::ButtonComponent* receivedDamageTabButton MEMBER receivedDamageTabButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::ButtonComponent* healingDoneTabButton MEMBER healingDoneTabButton REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleStatsTabUiView* dealtDamageTab MEMBER dealtDamageTab REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleStatsTabUiView* receivedDamageTab MEMBER receivedDamageTab REQUIRED)
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleStatsTabUiView* healingDoneTab MEMBER healingDoneTab REQUIRED)
    Q_PROPERTY(Host::Director* playerWonDirector MEMBER playerWonDirector REQUIRED)
    Q_PROPERTY(Host::Director* playerLostDirector MEMBER playerLostDirector REQUIRED)
    Q_PROPERTY(Host::Director* playerDrawDirector MEMBER playerDrawDirector REQUIRED)

public:
    Event<>& OnCloseButtonClicked() { return closeButton->OnClicked; }
    Event<>& OnOpenRoundStatsButtonClicked() { return openRoundStatsButton->OnClicked; }
    Event<>& OnCollapseRoundStatsButtonClicked() { return collapseRoundStatsButton->OnClicked; }

    Views::BattleNumberUiView& BattleNumberUiView() const { return *battleNumber; }
    ButtonComponent& TabButton(Data::DetailedDamageTab tab) const { return *TabOf(tab).first; }
    BattleStatsTabUiView& Tab(Data::DetailedDamageTab tab) const { return *TabOf(tab).second; }

    void ShowBattleResult(Data::BattleResult battleResult);
    void SetupPreviousBattleStats(const Data::BattleOverViewData& data) { SetupRoundStats(data, true); }
    void SetupEndOfRoundStats(const Data::BattleOverViewData& data) { SetupRoundStats(data, false); }
    void ShowOnlyOpponentDefeatedLabel(const std::string& text) { damageDetails->ShowBriefStatisticsText(text); }
    void ExpandEndOfRoundStats() { SetRoundStatsExpanded(true); }
    void CollapseEndOfRoundStats() { SetRoundStatsExpanded(false); }
    void SetCurrentTab(Data::DetailedDamageTab tab);

private:
    std::pair<ButtonComponent*, BattleStatsTabUiView*> TabOf(Data::DetailedDamageTab tab) const;
    void SetupRoundStats(const Data::BattleOverViewData& data, bool isPreviousBattle);
    void SetRoundStatsExpanded(bool isExpanded);

    Views::BattleNumberUiView* battleNumber = nullptr;
    ButtonComponent* closeButton = nullptr;
    ButtonComponent* openRoundStatsButton = nullptr;
    ButtonComponent* collapseRoundStatsButton = nullptr;
    Host::SceneObject* collapsedEndOfRoundStats = nullptr;
    Host::SceneObject* expandedEndOfRoundStats = nullptr;
    Host::SceneObject* endOfRoundText = nullptr;
    Host::SceneObject* previousBattleText = nullptr;
    EndOfRoundStatsUiView* damageDetails = nullptr;
    ButtonComponent* dealtDamageTabButton = nullptr;
    ButtonComponent* receivedDamageTabButton = nullptr;
    ButtonComponent* healingDoneTabButton = nullptr;
    BattleStatsTabUiView* dealtDamageTab = nullptr;
    BattleStatsTabUiView* receivedDamageTab = nullptr;
    BattleStatsTabUiView* healingDoneTab = nullptr;
    Host::Director* playerWonDirector = nullptr;
    Host::Director* playerLostDirector = nullptr;
    Host::Director* playerDrawDirector = nullptr;
};

}
