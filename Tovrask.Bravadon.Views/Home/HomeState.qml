import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Armies"
import "../Controls"

HomeStateUiView {
    id: view
    hubUiView: hub
    leagueText: ribbon.label
    heroButton: hero

    anchors.fill: parent

    // The shelf of cards goes on to the edges of the screen.
    Rectangle { y: safe.y + safe.height - champions.bottomMargin; width: view.width; height: view.height - y; color: Qt.alpha(Theme.ink, 0.75) }

    SafeArea {
        id: safe

        Ribbon { id: ribbon; anchors.horizontalCenter: parent.horizontalCenter; y: champions.cardsTop - 150; width: 480; colors: Theme.purple }
        HubUiView {
            id: hub
            championPanelUiView: champions
            heroDetailsUiView: player
            anchors.fill: parent

            ChampionPanel { id: champions; bottomMargin: 124; topMargin: 0 }
            HeroDetails { id: player; x: 14; y: 88; colors: Theme.player }
        }
        ButtonComponent {
            id: hero
            anchors.horizontalCenter: parent.horizontalCenter
            y: ribbon.y - 500
            width: 380
            height: 400 // The filter's drawer opens below.
            pressedAudio: "audio/interface/Button"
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
