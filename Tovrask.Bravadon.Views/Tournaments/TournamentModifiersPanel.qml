import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

TournamentModifiersPanelUiView {
    id: panel
    modifierUiViewPrefab: rule
    rootObject: rules
    width: 62
    height: rules.height

    readonly property Component rule: TournamentModifierUiView {
        id: modifier
        targetOriginIcon: icon
        amountText: amount
        forbiddenMark: forbidden
        exceededDirector: broken
        button: area
        width: 62
        height: 78

        ImageComponent {
            id: plate
            width: 62
            height: 62
            source: "sprites/synergies/Tile.svg"
            colors: ({main: modifier.color, light: Qt.lighter(modifier.color, 1.3), dark: Qt.darker(modifier.color, 1.6)})
        }
        ImageComponent { id: icon; x: 12; y: 11; width: 38; height: 38; keepsShape: true }
        ImageComponent { id: forbidden; active: false; x: 30; y: 30; width: 34; height: 34; source: "sprites/symbols/Forbidden.svg" }
        Label {
            id: amount
            y: 48
            width: 62
            alignment: Qt.AlignHCenter
            size: Theme.fontSmall
        }
        ButtonComponent { id: area; width: 62; height: 78; pressedAudio: "audio/interface/Button" }
        Director {
            id: broken
            endMode: Director.Loop
            asset: Timeline {
                PropertyTrack { target: amount; property: "color"; keys: [0, Theme.bad, 0.4, Theme.white, 0.8, Theme.bad]; resets: true }
                PropertyTrack { target: modifier; property: "scale"; keys: [0, 1, 0.12, 1.15, 0.3, 1, 0.8, 1]; resets: true }
            }
        }
    }

    Column { id: rules; spacing: 6 }
}
