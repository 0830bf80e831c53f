#include "Tovrask.Bravadon.Controllers/Connection/BlockingSpinnerStateController.h"

namespace Tovrask::Bravadon::Controllers
{

BlockingSpinnerStateController::BlockingSpinnerStateController(const IStateBase& parent, Controllers::Context& context)
    : StateController(context, "BlockingSpinnerState", ScreenType::Transparent),
      displayName(NameOfState(parent) + "_" + Id())
{
}

void BlockingSpinnerStateController::OnCreate()
{
    StateController::OnCreate();
    UiView().Initialize(std::nullopt);
}

}
