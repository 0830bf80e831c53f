#pragma once

#include "Tovrask.Bravadon.Controllers/Profile/ProfileScreens.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Profile/FlagSelectionStateModel.h"
#include "Tovrask.Bravadon.Views/Profile/FlagSelectionStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class FlagSelectionStateController : public StateController<Views::FlagSelectionStateUiView>
{
public:
    FlagSelectionStateController(FlagSelectionStateArgs args, Controllers::Context& context);

protected:
    void OnCreate() override;

private:
    void Search(const std::string& text);
    void Choose(const std::string& countryName);

    const FlagSelectionStateArgs args;
    std::optional<Logic::FlagSelectionStateModel> model;
};

}
