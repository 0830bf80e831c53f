import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"
import "../Guilds"

HallOfFameSeasonEntryUiView {
    id: entry

    readonly property var medals: ["sprites/standings/1.svg", "sprites/standings/2.svg", "sprites/standings/3.svg"]

    entryButton: tap
    playerUiView: portrait
    crestUiView: crest
    winnerName: name
    details: more
    score: points
    width: Theme.pageWidth - 2 * Theme.gap
    height: 104

    Pressable {
        id: tap
        width: entry.width
        height: 98

        Plate {
            anchors.fill: parent
            colors: [Theme.deepened(Theme.yellow), Theme.grey, Theme.deepened(Theme.wood)][entry.placement] ??
                Theme.plate
        }
        Icon { x: 8; y: 14; size: 64; source: entry.medals[entry.placement] ?? "" }
        PlayerAvatar { id: portrait; x: 74; y: 6; size: 82 }
        GuildCrest { id: crest; x: 76; y: 7; size: 78 }
        Label { id: name; x: 166; y: 10; width: entry.width - 332 }
        Label { id: more; x: 166; y: 52; width: name.width; size: Theme.fontSmall }
        Well { x: entry.width - 150; y: 18; width: 138; height: 56 }
        Icon {
            x: entry.width - 160; y: 20; size: 52
            source: portrait.active ? "sprites/ranks/Trophy.svg" : "sprites/battle/Crown.svg"
        }
        Label {
            id: points; x: entry.width - 108; y: 18; width: 88; height: 54; color: Theme.gold
            alignment: Qt.AlignCenter
        }
    }
}
