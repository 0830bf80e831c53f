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

// The places of a hub that rewards fly to. They belong to the screen below, which may lack all but the hero.
struct HubRewardStateArgs
{
    Host::SceneObject& HeroTargetTransform; // also for what has no place of its own
    Controllers::ChampionPanelController* ChampionPanelController = nullptr;
    Controllers::ArtifactPanelController* ArtifactPanelController = nullptr;
    Controllers::ViewSystemData* ViewSystemData = nullptr; // of the board
    Views::HubArtifactRewardUiView* HubArtifactRewardUiView = nullptr;
};

// Lets the rewards that wait fly into that screen. The places are asked for when there are any.
std::shared_ptr<AutoOpenStates::IAutoOpenState> NewHubRewardAutoOpen(Context& context, ScreenStack::IStateBase& hub,
    const Logic::HubRewardAnimationModel& model, std::function<HubRewardStateArgs()> getPlaces);

}
