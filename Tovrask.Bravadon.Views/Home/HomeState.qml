import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"

HomeStateUiView {
    id: view
    hubUiView: hub
    leagueText: league
    heroButton: hero

    anchors.fill: parent

    HubUiView {
        id: hub
        championPanelUiView: champions
        heroDetailsUiView: player
        width: view.width
        height: view.height

        Rectangle {
            y: view.height - champions.bottomMargin
            width: view.width
            height: champions.bottomMargin
            color: "#c033164f"
        }
        ChampionPanel { id: champions; bottomMargin: 124 }
        HeroDetails {
            id: player
            x: 14
            y: 88
            colors: ({main: "#45b94e", light: "#b6f58a", dark: "#2a8b4c"})
        }
    }
    ButtonComponent {
        id: hero
        anchors.horizontalCenter: parent.horizontalCenter
        y: ribbon.y - 500
        width: 380
        height: 410 // The filter's drawer opens below.
        pressedAudio: "audio/interface/Button"
    }
    ImageComponent {
        id: ribbon
        anchors.horizontalCenter: parent.horizontalCenter
        y: champions.cardsTop - 150
        width: 480
        height: 125
        source: "sprites/shared/Ribbon.svg"
        colors: ({main: "#7a55c7", light: "#a888ea", dark: "#4c3191"})

        TextComponent {
            id: league
            x: 90
            y: 24
            width: parent.width - 180
            alignment: Qt.AlignHCenter
            shrinks: true
            font.pixelSize: 38
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 4
        }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: player; property: "x"; keys: [0, -330, 0.15, -330, 0.4, 22, 0.5, 14] }
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0, 0.2, 0, 0.4, 1.08, 0.5, 1] }
            PropertyTrack { target: champions; property: "opacity"; keys: [0, 0, 0.1, 0, 0.4, 1] }
        }
    }
}
