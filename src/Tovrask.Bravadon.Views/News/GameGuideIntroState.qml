import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

GameGuideIntroStateUiView {
    id: view

    hasOverlayBackground: true
    transitionInDirector: flight
    tooltipSettings: settings
    optionsButtonTransform: options

    anchors.fill: parent

    SafeArea { id: safe }
    // a bright copy of the options button, which the view places over the real button
    Icon {
        id: options; x: safe.x + safe.width - width - Theme.gapTiny; y: safe.y; size: 68
        source: "sprites/symbols/Options.svg"
    }
    Icon {
        id: book

        property real flown: 0 // 0: in the middle of the screen; 1: at the options button

        x: (1 - flown) * view.width / 2 + flown * (options.x + options.width / 2) - width / 2
        y: (1 - flown * flown) * view.height / 2 + flown * flown * (options.y + options.height / 2) - height / 2
        size: 300
        source: "sprites/symbols/Book.svg"
    }
    TooltipSettingsComponent {
        id: settings
        arrowPosition: 0 // at the top
        offset: Qt.point(-190, -24)
        arrowOffset: Qt.point(-8, -34)
    }
    Director {
        id: flight
        asset: Timeline {
            PropertyTrack { target: book; property: "flown"; keys: [0.55, 0, 1.1, 1] }
            PropertyTrack {
                target: book; property: "scale"; keys: [0, 2.4, 0.25, 0.9, 0.35, 1, 0.55, 1.05, 1.1, 0.15, 1.15, 0]
            }
            PropertyTrack { target: options; property: "scale"; keys: [1.05, 1, 1.18, 1.45, 1.35, 1] }
            PropertyTrack { target: options; property: "rotation"; keys: [1.05, -90, 1.35, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 1.05; eventData: "audio/interface/PickUp" } }
        }
    }
}
