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
class ChampionWorldViewBase;
}

namespace Tovrask::Bravadon::Controllers
{

struct ChampionDraggingEventArgs;
class ChampionPositionerController;
class SimulationController;
struct TournamentBoard;

// While the player drags an assassin over a tile, an arc shows where the assassin would jump from there.
class ChampionDragHintsController : public TaskOwner
{
public:
    ChampionDragHintsController(
        const TournamentBoard& board, SimulationController& battle, ChampionPositionerController& positioner);
    ~ChampionDragHintsController();

private:
    void OnDragChampion(const ChampionDraggingEventArgs& drag);
    void PlaceIndicator(Views::ChampionWorldViewBase& champion);
    Task<> RunJumpSimulation(Ref<Data::ArmyData> army, int x, int y);
    void HideIndicator(); // also cancels the running prediction

    const TournamentBoard& board;
    SimulationController& battle;
    Host::ScenePointer<Views::BezierLineComponent> jumpVfx; // Null until an assassin is dragged.
    CancellationSource prediction;
    Subscriptions subscriptions;
};

}
