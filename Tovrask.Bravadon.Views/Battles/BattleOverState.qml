import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BattleOverStateUiView {
    id: view
    playerWonDirector: won
    playerLostDirector: lost
    playerDrawDirector: draw
    damageDetails: details
    damageBreakdown: breakdown
    damageText: damage
    briefStatisticsText: brief
    advanceButton: advance

    anchors.fill: parent

    component Banner: Item {
        property alias key: title.key
        property alias color: title.color

        anchors.horizontalCenter: parent.horizontalCenter
        y: parent.height * 0.3
        opacity: 0

        LocalizedText {
            id: title
            anchors.centerIn: parent
            font.pixelSize: 116
            font.bold: true
            outlineColor: "#33164f"
            outlineWidth: 10
        }
    }

    Rectangle { id: shade; anchors.fill: parent; color: "#33164f"; opacity: 0 }

    Banner { id: victory; key: "tournament.victory"; color: "#ffd24a" }
    Banner { id: defeat; key: "tournament.defeat"; color: "#c9b8e8" }
    Banner { id: even; key: "draw"; color: "#bfeaff" }

    component Result: Director {
        id: result

        property Item banner
        property Item curtain

        asset: Timeline {
            PropertyTrack { target: result.curtain; property: "opacity"; keys: [0, 0, 0.4, 0.6, 1.6, 0.6] }
            PropertyTrack { target: result.banner; property: "opacity"; keys: [0, 0, 0.15, 1, 1.6, 1] }
            PropertyTrack { target: result.banner; property: "scale"; keys: [0, 2.2, 0.25, 0.92, 0.4, 1.06, 0.55, 1, 1.6, 1] }
        }
    }
    Result { id: won; banner: victory; curtain: shade }
    Result { id: lost; banner: defeat; curtain: shade }
    Result { id: draw; banner: even; curtain: shade }

    SceneObject {
        id: details
        active: false
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height * 0.42
        width: 560
        height: 200

        TextComponent {
            id: brief
            anchors.horizontalCenter: parent.horizontalCenter
            font.pixelSize: 44
            font.bold: true
            outlineColor: "#33164f"
            outlineWidth: 4
        }
        SceneObject {
            id: breakdown
            width: parent.width
            height: 80

            TextComponent {
                id: damage
                anchors.horizontalCenter: parent.horizontalCenter
                font.pixelSize: 64
                font.bold: true
                color: "#ffa25e"
                outlineColor: "#33164f"
                outlineWidth: 5
            }
        }
    }

    Button {
        id: advance
        anchors.horizontalCenter: parent.horizontalCenter
        y: view.height - 190
        width: 340
        look: "green"
        key: "battle_over.continue"
    }
}
