#pragma once

#include "Tovrask.Bravadon.Views/Battles/BattleHeaderUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattleOvertimeUiView.h"
#include "Tovrask.Bravadon.Views/Battles/BattlePassSpeedUpPanelUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

// What lies over a battle while it runs.
class BattleStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(Tovrask::Bravadon::Views::BattleHeaderUiView* battleHeaderUiView MEMBER battleHeaderUiView REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::BattleOvertimeUiView* battleOvertimeUiView MEMBER battleOvertimeUiView REQUIRED)
    Q_PROPERTY(
        Tovrask::Bravadon::Views::BattlePassSpeedUpPanelUiView* speedUpPanelUiView MEMBER speedUpPanelUiView REQUIRED)

public:
    Views::BattleHeaderUiView& BattleHeaderUiView() const { return *battleHeaderUiView; }
    Views::BattleOvertimeUiView& BattleOvertimeUiView() const { return *battleOvertimeUiView; }
    BattlePassSpeedUpPanelUiView& SpeedUpPanelUiView() const { return *speedUpPanelUiView; }

private:
    Views::BattleHeaderUiView* battleHeaderUiView = nullptr;
    Views::BattleOvertimeUiView* battleOvertimeUiView = nullptr;
    BattlePassSpeedUpPanelUiView* speedUpPanelUiView = nullptr;
};

}
