import QtQuick
import "../Avatars"
import "../Controls"
import "../GameModes"

// The search for opponents in ranked mode. During the search, the player's avatar is shown below the flags, in a frame
// that depends on the player's rank.
GenericMatchmaking {
    id: view

    playerAvatarUiView: avatar
    rankedBordersUiView: borders
    tournamentFlagsView: flags
    colors: Theme.deepened(Theme.purple)

    RankedFlags { id: flags; z: 1 }
    Panel {
        parent: view.waitingRoom
        x: (Theme.phoneWidth - width) / 2
        y: 270
        width: 280
        height: 280

        PlayerAvatar { id: avatar; anchors.centerIn: parent; size: 200 }
        RankedBorders { id: borders; anchors.fill: parent; size: 72; hasFooter: true }
    }
}
