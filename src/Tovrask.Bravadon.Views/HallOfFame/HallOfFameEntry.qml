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
    score: points.label
    width: Theme.pageWidth - 2 * Theme.gap
    height: 104

    Pressable {
        id: tap
        width: entry.width
        height: entry.height - Theme.gapTiny // leaves a gap to the next entry

        Plate {
            anchors.fill: parent
            colors: [Theme.deepened(Theme.yellow), Theme.grey, Theme.deepened(Theme.wood)][entry.placement] ??
                Theme.plate
        }
        Icon { x: 8; y: 14; size: 64; source: entry.medals[entry.placement] ?? "" }
        // Only one of these two is shown, because the winner is a player or a guild.
        PlayerAvatar { id: portrait; x: 74; y: 6; size: 82 }
        GuildCrest { id: crest; x: portrait.x + 2; y: portrait.y + 1; size: 78 }
        Label { id: name; x: portrait.x + portrait.size + 10; y: 10; width: points.x - x - 16 }
        Label { id: more; x: name.x; y: 52; width: name.width; size: Theme.fontSmall }
        Score {
            id: points; x: tap.width - width - Theme.gapSmall; y: 18; width: 138
            icon: portrait.active ? "sprites/ranks/Trophy.svg" : "sprites/battle/Crown.svg"
        }
    }
}
