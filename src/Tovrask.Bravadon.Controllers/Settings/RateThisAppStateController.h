#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Settings/RateThisAppStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class RateThisAppStateController : public StateController<Views::RateThisAppStateUiView>
{
public:
    explicit RateThisAppStateController(Controllers::Context& context);

    Event<Data::RateState> OnAnswered; // raised before the screen closes

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override { Answer(Data::RateState::Later); }

private:
    void Answer(Data::RateState state);
};

}
