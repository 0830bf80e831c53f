import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A chat entry about a player who has joined or left, or was kicked, banned or promoted.
GuildsChatBaseStatusChangeCellUiView {
    id: cell

    // The keys are numbers from GuildsChatState.json.
    readonly property var tones: ({
        17: Theme.blue, // The player has joined.
        18: Theme.purple, // The player was promoted.
        28: Theme.grey // The player has left or was banned.
    })

    messageButton: tap
    changeText: note.label

    Pressable {
        id: tap
        x: Theme.gapLarge
        width: cell.width - 2 * x
        height: 52

        Tag {
            id: note; anchors.fill: parent
            colors: Theme.deepened(cell.tones[cell.gradientMapIndex] ?? Theme.plate); label.size: Theme.fontSmall
        }
    }
}
