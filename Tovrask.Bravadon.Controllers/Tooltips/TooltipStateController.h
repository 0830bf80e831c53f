#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Tooltips/TooltipStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Explains something until the next touch.
class TooltipStateController : public StateController<Views::TooltipStateUiView>
{
public:
    TooltipStateController(std::shared_ptr<const Views::TooltipViewData> data, Controllers::Context& context);

protected:
    void OnCreate() override;

private:
    void Close();

    const std::shared_ptr<const Views::TooltipViewData> data;
};

}
