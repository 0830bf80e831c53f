#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Profile/SetPlayerNameStateModel.h"
#include "Tovrask.Bravadon.Views/Profile/SetPlayerNameStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

class SetPlayerNameStateController : public StateController<Views::SetPlayerNameStateUiView>
{
public:
    explicit SetPlayerNameStateController(Controllers::Context& context);

    Event<std::string, std::string> OnPlayerNameChange; // the old and the new name
    Event<std::string, std::string> OnPlayerFlagChange; // the old and the new flag

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    void ListenToView();
    void ShowFlag(const std::string& code);
    void UpdateTooltipAndButton(const std::string& text);
    void Confirm();

    std::optional<Logic::SetPlayerNameStateModel> model;
    std::string currentFlag; // saved together with the name
};

}
