#pragma once

#include "Host.Qt/Images/ImageComponent.h"
#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Data/Rewards/TooltipRewardViewData.h"

namespace Tovrask::Bravadon::Views
{

class RewardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const Data::TooltipRewardViewData& reward);

private:
    HOST_PART(ImageComponent, rewardImage)
    HOST_PART(TextComponent, amountText)
};

// Rewards side by side, with plus signs between them. Rewards that have no room are left out.
class RewardListUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const std::vector<Data::TooltipRewardViewData>& rewards);
};

}
