#pragma once

#include "Tovrask.Bravadon.Views/Battles/RoundDamageViewData.h"
#include "Tovrask.Bravadon.Views/Screens/StateViews.h"

#include <functional>

namespace Tovrask::Timers
{

class Timer;

}

namespace Tovrask::Bravadon::Views
{

// The moment after the last blow, when the survivors celebrate.
class RoundDamageWorldView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    using SceneObject::SceneObject;

    Base::Event<> OnComplete;

    void PlaySimplifiedSequence(const RoundDamageViewData& viewData);

protected:
    void OnDisabled() override;

private:
    std::shared_ptr<Timers::Timer> end;
};

class BattleStateWorldView : public Tovrask::Bravadon::Views::StateWorldView
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(
        Tovrask::Bravadon::Views::RoundDamageWorldView* roundDamageWorldView MEMBER roundDamageWorldView REQUIRED)

public:
    void PlayRoundDamageSequence(const RoundDamageViewData& roundDamageViewData, std::function<void()> onComplete);

protected:
    void OnEnabled() override;
    void OnDisabled() override { completed.End(); }

private:
    RoundDamageWorldView* roundDamageWorldView = nullptr;
    std::function<void()> onCompleteRoundDamage; // Once.
    Subscription completed;
};

}
