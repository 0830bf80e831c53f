#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Settings/OptionsMenuStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// A screen that the player chooses takes the menu's place.
class OptionsMenuStateController : public StateController<Views::OptionsMenuStateUiView>
{
public:
    explicit OptionsMenuStateController(Controllers::Context& context, std::optional<QPointF> gear = {});

protected:
    void OnCreate() override;

private:
    void PopStateIfNotLocked();

    const std::optional<QPointF> gear; // Empty: that of the currency bar.
};

}
