#pragma once

#include "Tovrask.Bravadon.Controllers/Dungeons/DungeonMapController.h"
#include "Tovrask.Bravadon.Controllers/Screens/StateController.h"
#include "Tovrask.Bravadon.Logic/Dungeons/DungeonStateModel.h"
#include "Tovrask.Bravadon.Logic/Rewards/HubRewardAnimationModel.h"
#include "Tovrask.Bravadon.Views/Dungeons/DungeonStateUiView.h"
#include "Tovrask.ScreenStack/Locker.h"

namespace Tovrask::Bravadon::Controllers
{

// The map of the dungeon. After each battle, a new object of this class shows what the battle has changed.
class DungeonStateController : public StateController<Views::DungeonStateUiView>
{
public:
    explicit DungeonStateController(Controllers::Context& context);

    Logic::DungeonStateModel Model;
    Event<const Data::CurrencyData&>& OnCurrencyClaimed = Model.OnCurrencyRewardClaimed;
    Event<> OnPlayerDeath; // Raised after the damage has been shown.

    std::optional<Data::CurrencyStatusSettings> CurrencyStatusSettings() override;

protected:
    Task<> LoadAsync() override;
    void OnCreate() override;
    void OnDestroy() override;
    void OnBringToFront() override;
    void OnSendToBack() override;
    void OnIdle() override;
    void OnBackButtonPressed() override { Exit(); }

private:
    Entries CreateSchedule();
    void OfferRevive();
    void ShowNodeRewards();

    void UpdateHero();
    void UpdateTokenShopEntry();
    void ProcessLastMoveData();
    void PlaySequence(Views::SequenceBuilderData sequence); // Also shows the change of health, if there is one.
    void BeginAnimation();
    void OnAnimationFinished();

    void HandleDungeonNodeTapped(const Ref<Data::DungeonBlockData>& block, const Ref<Data::DungeonNodeData>& node);
    void PresentHeroDetails();
    void PresentArtifactTooltip(const std::string& artifactId, Host::SceneObject* picture);
    void Exit();

    const Logic::HubRewardAnimationModel hubRewards;
    std::optional<DungeonMapController> mapController;
    std::optional<ScreenStack::LockHandle> animationLock;
};

}
