import Tovrask.Bravadon.Views

SimulationWorldView { // the C++ class
    simulationUpdater: updater
    championGhostOverride: "figureLooks/PreviousFormation"
    championDarkFactionOverride: "figureLooks/DarkFaction"

    SimulationUpdaterComponent { id: updater }
}
