#pragma once

#include "Base/Task.h"
#include "Host/Scene/ISceneObject.h"

namespace Tovrask::Bravadon::Data
{
struct ArmyData;
}

namespace Tovrask::Bravadon::Views
{
class BezierLineComponent;
}

namespace Tovrask::Bravadon::Controllers
{

struct ChampionDraggingEventArgs;
class ChampionPositionerController;
class SimulationController;
struct TournamentBoard;

// While the player holds an assassin over a tile, an arch shows where it would leap from there.
class ChampionDragHintsController : public TaskOwner
{
public:
    ChampionDragHintsController(
        const TournamentBoard& board, SimulationController& battle, ChampionPositionerController& positioner);
    ~ChampionDragHintsController();

private:
    void OnDragChampion(const ChampionDraggingEventArgs& drag);
    Task<> RunJumpSimulation(Ref<Data::ArmyData> army, int x, int y);
    void HideIndicator(); // and forget the prediction that is under way

    const TournamentBoard& board;
    SimulationController& battle;
    Host::ScenePointer<Views::BezierLineComponent> jumpVfx; // Null until an assassin is dragged.
    CancellationSource prediction;
    Subscriptions subscriptions;
};

}
