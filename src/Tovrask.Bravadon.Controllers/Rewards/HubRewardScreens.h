#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"

#include <functional>

namespace Host
{
class SceneObject;
}

namespace Tovrask::AutoOpenStates
{
class IAutoOpenState;
}

namespace Tovrask::Bravadon::Logic
{
class HubRewardAnimationModel;
}

namespace Tovrask::Bravadon::Views
{
class HubArtifactRewardUiView;
}

namespace Tovrask::Bravadon::Controllers
{

class ArtifactPanelController;
class ChampionPanelController;
class ViewSystemData;

// The places in a hub to which rewards fly. They belong to the screen below. Only the hero's place is always there.
struct HubRewardStateArgs
{
    Host::SceneObject& HeroTargetTransform; // the hero's place; rewards without a place of their own also fly here
    Controllers::ChampionPanelController* ChampionPanelController = nullptr;
    Controllers::ArtifactPanelController* ArtifactPanelController = nullptr;
    Controllers::ViewSystemData* ViewSystemData = nullptr; // the views on the board
    Views::HubArtifactRewardUiView* HubArtifactRewardUiView = nullptr;
};

// Lets waiting rewards fly into the hub's screen. `getPlaces` is only called if there are any rewards.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewHubRewardAutoOpen(Context& context, ScreenStack::IStateBase& hub,
    const Logic::HubRewardAnimationModel& model, std::function<HubRewardStateArgs()> getPlaces);

}
