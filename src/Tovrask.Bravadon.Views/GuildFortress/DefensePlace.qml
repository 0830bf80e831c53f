import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"

// Shows a member's defence and its results, or a free place.
GuildFortressDefenseFormationCellUiView {
    id: place

    button: face
    playerAvatar: member
    defenseStatisticText: statistic
    addFormationImage: free

    Pressable {
        id: face
        width: place.width
        height: place.height

        Plate {
            anchors.fill: parent; colors: place.isDisabled ? Theme.grey : Theme.plate
            opacity: place.isDisabled ? 0.6 : 1
        }
        PlayerAvatar { id: member; x: (place.width - size) / 2; y: 8; size: 76 }
        Label {
            x: 8; y: 84; width: place.width - 16; height: 28; size: Theme.fontSmall; color: Theme.soft
            alignment: Qt.AlignCenter; key: "fortress.win_rate"; visible: !free.active
        }
        Label {
            id: statistic; x: 8; y: 112; width: place.width - 16; height: 34; size: Theme.fontSmall
            color: Theme.gold; alignment: Qt.AlignCenter
        }
        SceneObject {
            id: free
            width: place.width
            height: place.height

            Icon {
                x: (place.width - size) / 2; y: 16; size: 76; opacity: place.isDisabled ? 0.5 : 1
                source: "sprites/navigation/Plus.svg"
            }
            Label {
                x: 8; y: 100; width: place.width - 16; height: 40; size: Theme.fontSmall
                color: place.isDisabled ? Theme.soft : Theme.white; alignment: Qt.AlignCenter
                key: "fortress.set_up"; visible: !place.isDisabled
            }
        }
    }
}
