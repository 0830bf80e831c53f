/*
 * Rewards are added one by one, and each becomes a cell with an amount, an icon and a button. A
 * listener subscribes once to the whole list instead of to each cell, and is told where a tooltip
 * belongs and which type of reward was pressed.
 */
#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Rewards/StageRewardViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipViewData.h"

#include <QtQml/QQmlComponent>

namespace Tovrask::Bravadon::Views
{

class StageRewardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnPress() { return rewardButton->OnClicked; }

    void SetContent(const Data::StageRewardViewData& reward);
    // Names this cell as the place of the tooltip, along with the settings made for it in the
    // view.
    TooltipPlace GetTooltipPlace() { return {this, tooltipSetting->GetData()}; }

private:
    HOST_PART(TextComponent, amountText)
    HOST_PART(ImageComponent, rewardIcon)
    VIEW_PART(ButtonComponent, rewardButton)
    VIEW_PART(TooltipSettingsComponent, tooltipSetting)
};

// The rewards of a stage, side by side.
class StageRewardsUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<TooltipPlace, Data::StageRewardType> OnPressStageReward;

    // Appends a cell to the holder. Cells that were added before stay.
    void AddReward(const Data::StageRewardViewData& reward);

private:
    PART(QQmlComponent, stageRewardPrefab)
    PART(QQuickItem, rewardsHolder)
};

}
