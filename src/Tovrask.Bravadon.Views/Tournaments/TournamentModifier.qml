import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// One of the tournament's extra rules, beside the board.
TournamentModifierUiView {
    id: modifier
    targetOriginIcon: emblem.icon
    forbiddenMark: emblem.forbidden
    amountText: amount
    exceededDirector: broken
    cellVisibleDirector: enter
    button: area
    tooltipSettingsComponent: tooltip
    color: Theme.panel.main
    width: 62
    height: 78

    Item {
        id: face
        anchors.fill: parent

        ModifierEmblem { id: emblem; color: modifier.color }
        Label { id: amount; y: 48; width: parent.width; alignment: Qt.AlignHCenter; size: Theme.fontSmall }
    }
    ButtonComponent { id: area; anchors.fill: parent; pressedAudio: "audio/interface/Button" }
    TooltipSettingsComponent {
        id: tooltip
        arrowPosition: 1 // on the right
        offset: "-30,0"
        arrowOffset: "-30,0"
    }

    Director {
        id: enter
        asset: Timeline { PropertyTrack { target: face; property: "scale"; keys: [0, 0, 0.18, 1.2, 0.3, 1] } }
    }
    Director {
        id: broken
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack {
                target: amount; property: "color"; keys: [0, Theme.bad, 0.4, Theme.white, 0.8, Theme.bad]
                resets: true
            }
            PropertyTrack {
                target: modifier; property: "scale"; keys: [0, 1, 0.12, 1.15, 0.3, 1, 0.8, 1]; resets: true
            }
        }
    }
}
