import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Cinematic"
import "../Controls"
import "../Events"
import "../Tournaments"

DungeonBattlePopupStateUiView {
    id: view

    closeButton: close
    battleButton: fight
    notYetText: notYet
    levelText: title.label
    defeatText: defeat
    vfxParent: island
    opponentHolder: opponent
    hero: guard.rig
    conditions: rules
    rewardsParent: rewards

    rewardPrefab: DungeonBattleRewardUiView {
        artifactPanel: artifact
        healthPanel: heart
        tokenImage: tokens
        amountText: amount
        width: artifact.active ? 316 : 150
        height: 116

        Well { anchors.fill: parent }
        Icon { id: tokens; anchors.horizontalCenter: parent.horizontalCenter; y: 2; size: 100 }
        Icon {
            id: heart
            active: false
            anchors.horizontalCenter: parent.horizontalCenter
            y: 8
            size: 80
            source: "sprites/symbols/Heart.svg"
        }
        Icon {
            id: artifact
            active: false
            x: 14
            y: 16
            size: 84
            source: "sprites/artifacts/Chalice.svg"

            Label {
                anchors { left: parent.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
                width: 204
                height: 108
                key: "dungeon.artifact"
                wraps: true
                size: Theme.fontSmall
                alignment: Qt.AlignVCenter
            }
        }
        Label { id: amount; y: 68; width: parent.width; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
    }

    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: view.backgroundColor }
            GradientStop { position: 0.36; color: view.gradientColor }
            GradientStop { position: 0.8; color: view.backgroundColor }
        }

        PointerArea { anchors.fill: parent }
    }

    PhoneColumn {
        id: safe

        // The opponent's island, scaled to the free space above the panel. At scale 1, it is 290 units high.
        Item {
            readonly property real room: details.y - title.y - title.height

            x: Theme.phoneWidth / 2
            y: details.y - room * 0.36
            scale: Math.min(2, room / 290)

            Rays { y: -70; size: 620; opacity: 0.6; tint: view.gradientColor }
            SceneObject { id: island }
            SceneObject {
                id: opponent
                y: 30

                Extra { id: guard; isMirrored: true }
            }
        }

        Ribbon { id: title; x: (Theme.phoneWidth - width) / 2; y: 84; width: 440 }
        CloseButton { id: close; x: Theme.phoneWidth - width - Theme.gapTiny; y: Theme.currencyBarHeight }

        Section {
            id: details
            x: Theme.margin
            y: (notYet.active ? notYet.y : fight.y) - height - Theme.gap
            width: Theme.phonePageWidth
            spacing: Theme.gapTiny

            Heading { key: "events.rewards" }
            Row { id: rewards; x: (parent.width - width) / 2; spacing: Theme.gap }
            Heading { key: "events.conditions" }
            TournamentModifiersPanel { id: rules; width: parent.width }
            Label { id: defeat; width: parent.width; height: 40; alignment: Qt.AlignCenter }
        }

        Label {
            id: notYet
            active: false
            x: Theme.margin
            y: fight.y - height - Theme.gapSmall
            width: Theme.phonePageWidth
            height: 48
            alignment: Qt.AlignCenter
            key: "dungeon.islands_before"
        }
        Button {
            id: fight
            x: (Theme.phoneWidth - width) / 2
            y: safe.height - height - Theme.margin - safe.spare * 0.08
            width: 380
            look: Button.Green
            icon: "sprites/symbols/Battle.svg"
            key: "dungeon.fight"
        }
    }

    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PropertyTrack { target: title; property: "scale"; keys: [0, 0.5, 0.16, 1.08, 0.26, 0.98, 0.32, 1] }
            PropertyTrack { target: details; property: "opacity"; keys: [0, 0, 0.2, 1] }
            PropertyTrack { target: island; property: "scale"; keys: [0, 0.7, 0.2, 1.04, 0.3, 1] }
            // Each key is [time, y, speed]. The opponent falls onto the island. -140 is the usual y of the figure.
            PropertyTrack { target: guard.rig; property: "y"; keys: [[0.1, -700, 0], [0.4, -140, 3000, 0]] }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.4; eventData: "audio/battle/Landing" } }
        }
    }
}
