#pragma once

#include "Tovrask.Bravadon.Views/Rewards/HubRewardAnimationUiView.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class HubRewardStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    HubRewardAnimationUiView& RewardAnimationUiView() const { return *rewardAnimationUiView; }

private:
    VIEW_PART(HubRewardAnimationUiView, rewardAnimationUiView)
};

}
