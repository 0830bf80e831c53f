import Tovrask.Bravadon.Views

SimulationWorldView {
    simulationUpdater: updater

    SimulationUpdaterComponent { id: updater }
}
