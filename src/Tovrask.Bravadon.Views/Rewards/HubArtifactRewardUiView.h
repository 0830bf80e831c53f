#pragma once

#include "Host.Qt/Timelines/Director.h"

namespace Tovrask::Bravadon::Views
{

// An animation for an artifact that makes room for one more champion.
class HubArtifactRewardUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Event<> OnRequestChampionCounterUpdate;
    Event<Host::Director*>& OnIncreaseArmyEnded() { return increaseArmyLimitDirector->OnStopped; }

    void PlayIncreaseArmy() { increaseArmyLimitDirector->PlayFromStart(); }
    Q_INVOKABLE void OnChampionCounterChangeSignal() { OnRequestChampionCounterUpdate.Raise(); }

protected:
    void OnCreated() override
    {
        SceneObject::OnCreated();
        increaseArmyLimitDirector->MustHave().Signal(*this, "OnChampionCounterChangeSignal");
        increaseArmyLimitDirector->MustHave().End();
    }

private:
    HOST_PART(Director, increaseArmyLimitDirector)
};

}
