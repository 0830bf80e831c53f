#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Settings/OptionsMenuStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// The options menu. If the player chooses a screen, it replaces the menu.
class OptionsMenuStateController : public StateController<Views::OptionsMenuStateUiView>
{
public:
    explicit OptionsMenuStateController(Controllers::Context& context, std::optional<QPointF> gearPosition = {});

protected:
    void OnCreate() override;

private:
    void PopStateIfNotLocked();

    const std::optional<QPointF> gearPosition; // the middle of the tapped gear; null for the gear in the currency bar
};

}
