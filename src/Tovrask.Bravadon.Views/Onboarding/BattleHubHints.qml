import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The character Pip appears with a short hint, and disappears again.
BattleHubHintsUiView {
    id: hints

    hintLabel: label
    fadeInDirector: fade
    width: 520
    height: 64

    Plate {
        id: plate
        width: label.x + label.width + Theme.gap
        height: hints.height
        opacity: 0
        transformOrigin: Item.Left

        Icon { id: pip; x: 4; y: -18; size: 76; source: "sprites/onboarding/Pip.svg" }
        Label {
            id: label; x: pip.x + pip.size + 8; width: Math.min(implicitWidth, hints.width - x - Theme.gap)
            height: plate.height - Theme.plateEdge; size: Theme.fontSmall; alignment: Qt.AlignCenter; wraps: true
            lineSpacing: 0.8
        }
    }
    Director {
        id: fade
        asset: Timeline {
            PropertyTrack { target: plate; property: "opacity"; keys: [0, 0, 0.6, 0, 0.8, 1, 4.6, 1, 5, 0] }
            PropertyTrack { target: plate; property: "scale"; keys: [0.6, 0.7, 0.8, 1.05, 0.9, 1] }
        }
    }
}
