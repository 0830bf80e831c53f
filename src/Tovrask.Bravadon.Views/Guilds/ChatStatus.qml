import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A chat entry about a player who has joined or left, or was kicked, banned or promoted.
GuildsChatBaseStatusChangeCellUiView {
    id: cell

    // The keys are numbers from GuildsChatState.json: for a player who has joined, was promoted, or has left.
    readonly property var tones: ({17: Theme.blue, 18: Theme.purple, 28: Theme.grey})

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
