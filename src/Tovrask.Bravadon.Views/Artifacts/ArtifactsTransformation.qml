import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

// A row of artifacts trembles, vanishes in stars and comes back changed.
Item {
    id: effect

    required property ArtifactsPanelUiView panel
    required property Item row
    readonly property alias director: director

    Particles {
        id: magic
        x: effect.row.x + effect.row.width / 2
        y: 30
        sources: ["sprites/effects/Star.svg"]
        burst: 30
        area: Qt.size(effect.row.width, 30)
        speed: 160
        drag: 0.9
        lifetime: 0.7
        size: 30
        sizes: [0, 0.3, 0.2, 1, 1, 0]
    }
    Director {
        id: director
        asset: Timeline {
            PropertyTrack {
                target: effect.row; property: "rotation"; keys: [0, 0, 0.1, -3, 0.2, 3, 0.3, -4, 0.4, 4, 0.5, 0]
                resets: true
            }
            PropertyTrack {
                target: effect.row; property: "scale"; keys: [0, 1, 0.45, 1.12, 0.6, 0, 0.7, 0, 0.88, 1.15, 1, 1]
                resets: true
            }
            ControlTrack { target: magic; ControlClip { start: 0.55; duration: 0.8 } }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.5; eventData: "audio/battle/Artifact" } }
            SignalTrack { target: effect.panel; Signal { start: 0.62; method: "SignalTransformAll" } }
        }
    }
}
