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

public:
    Views::BattleHeaderUiView& BattleHeaderUiView() const { return *battleHeaderUiView; }
    Views::BattleOvertimeUiView& BattleOvertimeUiView() const { return *battleOvertimeUiView; }
    BattlePassSpeedUpPanelUiView& SpeedUpPanelUiView() const { return *speedUpPanelUiView; }

private:
    VIEW_PART(BattleHeaderUiView, battleHeaderUiView)
    VIEW_PART(BattleOvertimeUiView, battleOvertimeUiView)
    VIEW_PART(BattlePassSpeedUpPanelUiView, speedUpPanelUiView)
};

}
