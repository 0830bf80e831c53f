import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A guild in a list: RowTemplate { cellSize: 116; GuildRow {} }
GuildInfoPanelCellUiView {
    id: row

    property bool hasStanding: true
    property bool isAvailable: true // If false, the player cannot join the guild.
    readonly property bool isOnPodium: hasStanding && index >= 0 && index < 3
    readonly property var podium: [Theme.deepened(Theme.yellow), Theme.grey, Theme.deepened(Theme.wood)]
    readonly property var medals: ["sprites/standings/1.svg", "sprites/standings/2.svg", "sprites/standings/3.svg"]

    panelButton: tap
    crestUiView: crest
    guildName: name
    guildMembersCount: members
    seasonTitleText: title
    scoreText: score.label
    flagIconText: flag
    textStanding: place
    width: Theme.pageWidth
    height: 116

    Pressable {
        id: tap

        readonly property real middle: (height - Theme.plateEdge) / 2 // of the area above the plate's lower edge

        width: row.width
        height: row.height

        Plate {
            anchors.fill: parent
            colors: row.isCurrentGuild ? Theme.blue :
                row.isOnPodium ? row.podium[row.index] :
                row.isAvailable ? Theme.plate : Theme.deepened(Theme.grey)
        }
        // A light that moves across the rows of the first three places.
        SceneObject {
            id: shine

            property real time: 0
            // While this value runs from 0 to 1, the light moves across the row. It crosses the row of the third place
            // first.
            readonly property real way: (time + row.index) % 5 - 3

            active: row.isOnPodium
            x: 6
            y: 5
            width: tap.width - 2 * x
            height: tap.height - 16
            clip: true

            Rectangle {
                x: (shine.width + 160) * shine.way - 120
                y: -40
                width: 70
                height: 190
                rotation: 20
                visible: opacity > 0
                opacity: 0.35 * Math.sin(Math.PI * Math.min(Math.max(shine.way, 0), 1))
                color: Theme.white
            }
            Ornament {
                asset: Timeline { PropertyTrack { target: shine; property: "time"; keys: [[0, 0, 1], [5, 5, 1]] } }
            }
        }
        Icon {
            id: medal; active: row.isOnPodium && !row.forceShowNumber; x: 10; y: tap.middle - size / 2; size: 64
            source: row.medals[row.index] ?? ""
        }
        Label {
            id: place; active: row.hasStanding && !medal.active; x: medal.x; width: medal.size; height: 2 * tap.middle
            size: Theme.fontLarge; alignment: Qt.AlignCenter
        }
        GuildCrest {
            id: crest; x: row.hasStanding ? medal.x + medal.size + Theme.gapTiny : Theme.gap
            y: tap.middle - size / 2; size: 86
        }
        Icon {
            active: !row.isAvailable; x: crest.x + crest.size - 30; y: crest.y + crest.size - 38; size: 40
            source: "sprites/symbols/Lock.svg"
        }
        Label {
            id: name; x: crest.x + crest.size + 16; y: tap.middle - 42; width: score.x - x - Theme.gap; height: 44
            alignment: Qt.AlignVCenter
        }
        Label {
            id: flag; x: name.x; y: name.y + name.height + 2; width: 48; height: 32; size: Theme.fontSmall
            alignment: Qt.AlignVCenter
        }
        Icon {
            id: people; x: flag.x + flag.width + Theme.gapTiny; y: flag.y; size: 30
            source: "sprites/symbols/Player.svg"
        }
        Label {
            id: members; x: people.x + people.size + 4; y: flag.y; width: 100; height: flag.height
            size: Theme.fontSmall; color: Theme.soft; alignment: Qt.AlignVCenter
        }
        Label {
            id: title; x: score.x; y: score.y - 32; width: score.width; size: Theme.fontSmall; color: Theme.soft
            alignment: Qt.AlignHCenter
        }
        Score { id: score; x: tap.width - width - 14; y: tap.middle - (title.text ? 13 : height / 2) }
    }
}
