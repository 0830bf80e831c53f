#pragma once

#include "Tovrask.Bravadon.Views/Rewards/RewardUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipUiView.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipViewData.h"

namespace Tovrask::Bravadon::Views
{

struct RewardsTooltipViewData : TooltipViewData
{
    std::vector<Data::TierRewardTooltipViewData> RankRewards;
};

class RewardsTooltipRowUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const Data::TierRewardTooltipViewData& tier, bool isLast);

private:
    HOST_PART(ImageComponent, tierImage)
    HOST_PART(TextComponent, topPlayersText)
    HOST_PART(TextComponent, standingText)
    VIEW_PART(RewardListUiView, rewards)
    PART(QQuickItem, separator)
};

// The rewards for each place or rank at the end of a week or a season.
class RewardsTooltipUiView : public Tovrask::Bravadon::Views::TooltipUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const TooltipViewData& data) override;

private:
    PART(QQmlComponent, rowPrefab)
    PART(QQuickItem, rowsHolder)
};

}
