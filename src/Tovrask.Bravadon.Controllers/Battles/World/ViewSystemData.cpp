#include "Tovrask.Bravadon.Controllers/Battles/World/ViewSystemData.h"

#include "Tovrask.Bravadon.Views/Battles/SimulationUiView.h"
#include "Tovrask.Bravadon.Views/Boards/BoardWorldView.h"
#include "Tovrask.Bravadon.Views/Cameras/CameraWorldView.h"

namespace Tovrask::Bravadon::Controllers
{

void ViewSystemData::SetPlayerHeroWorldView(Views::HeroWorldView* heroWorldView)
{
    PlayerHeroWorldView = heroWorldView;
    OnPlayerHeroSet.Raise();
}

Host::CanvasComponent& ViewSystemData::CanvasView() const { return Need(SimulationUiView); }

Host::Camera& ViewSystemData::WorldCamera() const { return WorldCameraView.WorldCamera(); }

Host::Vector3 ViewSystemData::GetTileWorldPosition(int x, int y) const
{
    return Need(Need(BoardView).GetTile(x, y)).Position();
}

Host::Vector2 ViewSystemData::GetTileScreenPosition(int x, int y) const
{
    return WorldCamera().WorldToScreen(GetTileWorldPosition(x, y)).point;
}

}
