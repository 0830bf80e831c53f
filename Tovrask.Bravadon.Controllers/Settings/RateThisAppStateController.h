#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Settings/RateThisAppStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class RateThisAppStateController : public StateController<Views::RateThisAppStateUiView>
{
public:
    explicit RateThisAppStateController(Controllers::Context& context);

protected:
    void OnCreate() override;

private:
    void Answer(Data::RateState state);
};

}
