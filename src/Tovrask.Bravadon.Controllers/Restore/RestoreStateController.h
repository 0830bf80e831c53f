#pragma once

#include "Tovrask.Bravadon.Controllers/Home/ArenaController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Views/Restore/RestoreStateUiView.h"

namespace Tovrask::Bravadon::Controllers
{

// Lets the player choose between the game that the backend holds and the game on the device.
class RestoreStateController : public StateController<Views::RestoreStateUiView>
{
public:
    static constexpr const char* StateName = "RestoreState";

    RestoreStateController(Controllers::Context& context, std::function<void()> overrideStateControlCallback);

    std::optional<Data::NavigationalSettings> NavigationalSettings() override { return {{.HideNavigationBar = true}}; }
    // There is no currency bar, because the screen shows the currencies of both games.
    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override { return Data::NoCurrencyBar(); }

    Event<bool> OnRestoreDecision; // true for the backend's game

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    // Does nothing, because the screen below would open this screen again at once.
    void OnBackButtonPressed() override {}

private:
    Data::RestoreUiData GetUiData(const Data::PlayerUserData& player);
    Data::HeroViewData GetHeroData(const Data::PlayerUserData& player);
    void ShowArena(
        std::optional<ArenaController>& controller, const Data::PlayerUserData& player, Host::ISceneObject& world);
    void AskToAccept();
    void AskToDeny();
    void Accept();
    void Deny();
    void Close();

    const std::function<void()> overrideStateControlCallback;
    const Ref<Data::PlayerUserData> restored;
    std::optional<ArenaController> arena;
    std::optional<ArenaController> currentArena;
};

}
