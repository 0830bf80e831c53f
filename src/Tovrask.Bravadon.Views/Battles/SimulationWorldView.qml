import Tovrask.Bravadon.Views

SimulationWorldView {
    simulationUpdater: updater
    championGhostOverride: "figureLooks/PreviousFormation"
    championDarkFactionOverride: "figureLooks/DarkFaction"

    SimulationUpdaterComponent { id: updater }
}
