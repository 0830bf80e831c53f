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

    // Below the cards and the navigation bar, to the edges of the screen.
    Rectangle {
        y: safe.y + champions.cardsTop - Theme.gapSmall
        width: view.width
        height: view.height - y
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.panel.main }
            GradientStop { position: 0.5; color: Theme.panel.dark }
            GradientStop { position: 1; color: Theme.night }
        }

        Rectangle { y: -height; width: parent.width; height: 5; color: Theme.ink }
        Rectangle { width: parent.width; height: 4; color: Theme.panel.light }
    }
    SafeArea {
        id: safe

        Ribbon { id: ribbon; anchors.horizontalCenter: parent.horizontalCenter; y: champions.cardsTop - 156; width: 480; colors: Theme.purple }
        HubUiView {
            id: hub
            championPanelUiView: champions
            heroDetailsUiView: player
            anchors.fill: parent

            ChampionPanel { id: champions; bottomMargin: 124; topMargin: Theme.gapSmall; isShaded: false }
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
