#pragma once

#include "Tovrask.Bravadon.Data/Settings/SettingsViewData.h"
#include "Tovrask.Bravadon.Views/Controls/ButtonComponent.h"
#include "Tovrask.Bravadon.Views/Screens/BaseStateUiView.h"

namespace Tovrask::Bravadon::Views
{

class RateThisAppStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<Data::RateState> OnRateThisAppButtonClicked;

protected:
    void OnCreated() override
    {
        BaseStateUiView::OnCreated();
        const auto answer = [this](ButtonComponent* button, Data::RateState state)
        { button->OnClicked.Add([this, state] { OnRateThisAppButtonClicked.Raise(state); }); };
        answer(rateNowButton, Data::RateState::Rated);
        answer(rateLaterButton, Data::RateState::Later);
        answer(closePopupButton, Data::RateState::Later);
        answer(dontLikeButton, Data::RateState::DidntLike);
    }

private:
    VIEW_PART(ButtonComponent, rateNowButton)
    VIEW_PART(ButtonComponent, rateLaterButton)
    VIEW_PART(ButtonComponent, dontLikeButton)
    VIEW_PART(ButtonComponent, closePopupButton)
};

}
