#pragma once

#include "Tovrask.Bravadon.Views/Rewards/CharacterRewardUiView.h"

namespace Tovrask::Bravadon::Views
{

// Two cards of one hero, one behind the other.
class FreeHeroDuplicateUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    void Init(const Data::IRewardViewData& reward)
    {
        heroRewardUiView->Init(reward);
        heroRewardBackgroundUiView->Init(reward);
    }

private:
    VIEW_PART(CharacterRewardUiView, heroRewardUiView)
    VIEW_PART(CharacterRewardUiView, heroRewardBackgroundUiView)
};

}
