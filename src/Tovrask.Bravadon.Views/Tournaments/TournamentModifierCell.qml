import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// One of the tournament's extra rules with its text. The cell is as wide as its panel.
TournamentModifierUiView {
    id: modifier
    targetOriginIcon: emblem.icon
    forbiddenMark: emblem.forbidden
    limitText: limit
    targetNameText: name
    descriptionText: description
    cellVisibleDirector: enter
    button: area
    tooltipSettingsComponent: tooltip
    color: Theme.panel.main
    width: parent ? parent.width : 560
    height: 88

    Plate {
        id: face
        anchors.fill: parent

        ModifierEmblem { id: emblem; x: Theme.gapSmall; y: 10; color: modifier.color }
        Label { // the class or origin that the rule is about
            id: name
            x: description.x
            y: Theme.gapTiny
            width: description.width
            height: text ? 28 : 0
            alignment: Qt.AlignVCenter
            size: Theme.fontSmall
            color: Theme.gold
        }
        Label {
            id: description
            x: emblem.x + emblem.width + Theme.gapSmall
            y: name.y + name.height
            width: (limit.text ? limit.x : face.width) - x - Theme.gapSmall
            height: face.height - y - 8
            alignment: Qt.AlignVCenter
            size: Theme.fontSmall
            wraps: true
        }
        Label {
            id: limit
            x: face.width - width - Theme.gap
            width: 92
            height: face.height - Theme.plateEdge
            alignment: Qt.AlignRight | Qt.AlignVCenter
            size: Theme.fontLarge
            color: Theme.gold
        }
    }
    ButtonComponent { // explains the class or origin
        id: area; active: name.text !== ""; anchors.fill: parent; pressedAudio: "audio/interface/Button"
    }
    TooltipSettingsComponent {
        id: tooltip
        arrowPosition: 3 // at the bottom
        offset: "0,40"
        arrowOffset: "0,40"
    }

    Director {
        id: enter
        asset: Timeline { PropertyTrack { target: face; property: "scale"; keys: [0, 0, 0.18, 1.04, 0.3, 1] } }
    }
}
