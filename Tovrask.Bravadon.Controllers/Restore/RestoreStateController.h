#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Restore/RestoreStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Lets the player choose between the game that the backend holds and the one on the device.
class RestoreStateController : public StateController<Views::RestoreStateUiView>
{
public:
    static constexpr const char* StateName = "RestoreState";

    RestoreStateController(Controllers::Context& context, std::function<void()> overrideStateControlCallback);

    std::optional<Data::NavigationalSettings> NavigationalSettings() override;
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

    Event<bool> OnRestoreDecision; // True: the backend's game.

protected:
    void OnCreate() override;
    void OnBackButtonPressed() override {} // The schedule below would open it again at once.

private:
    Data::RestoreUiData GetUiData(const Data::PlayerUserData& player);
    void Accept();
    void Deny();
    void Close();

    const std::function<void()> overrideStateControlCallback;
};

}
