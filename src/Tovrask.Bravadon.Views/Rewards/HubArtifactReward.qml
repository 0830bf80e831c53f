import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// A recruit appears at `origin` and jumps to the position of this item, which is the counter of the army's champions.
HubArtifactRewardUiView {
    id: view

    property point origin: Qt.point(240, -240)

    increaseArmyLimitDirector: jump

    SceneObject {
        id: recruit
        opacity: 0

        Icon { x: -size / 2; y: -size / 2; size: 150; source: "sprites/symbols/Knight.svg" }
        Label { x: 30; y: -100; text: "+1"; size: Theme.fontHuge; color: Theme.good }
    }
    Director {
        id: jump
        asset: Timeline {
            PropertyTrack { target: recruit; property: "opacity"; keys: [0, 0, 0.1, 1, 0.95, 1, 1, 0]; resets: true }
            PropertyTrack { target: recruit; property: "scale"; keys: [0, 0.2, 0.2, 1.25, 0.32, 1, 0.6, 1, 1, 0.3] }
            PropertyTrack { target: recruit; property: "x"; keys: [0, view.origin.x, 0.6, view.origin.x, 1, 0] }
            PropertyTrack {
                target: recruit; property: "y"
                keys: [0, view.origin.y, 0.6, view.origin.y, 0.72, view.origin.y - 40, 1, 0]
            }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/Artifact" } }
            SignalTrack { target: view; Signal { start: 0.98; method: "OnChampionCounterChangeSignal" } }
        }
    }
}
