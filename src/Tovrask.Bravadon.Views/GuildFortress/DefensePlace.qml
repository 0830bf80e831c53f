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
        Column {
            x: 8
            y: 8
            width: place.width - 2 * x

            PlayerAvatar { id: member; anchors.horizontalCenter: parent.horizontalCenter; size: 76 }
            Label {
                visible: !free.active; width: parent.width; height: 28; size: Theme.fontSmall; color: Theme.soft
                alignment: Qt.AlignCenter; key: "fortress.win_rate"
            }
            Label {
                id: statistic; width: parent.width; height: 34; size: Theme.fontSmall; color: Theme.gold
                alignment: Qt.AlignCenter
            }
        }
        SceneObject {
            id: free
            anchors.fill: parent

            Icon {
                x: (place.width - size) / 2; y: 16; size: 76; opacity: place.isDisabled ? 0.5 : 1
                source: "sprites/navigation/Plus.svg"
            }
            Label {
                visible: !place.isDisabled; x: 8; y: 100; width: place.width - 2 * x; height: 40
                size: Theme.fontSmall; alignment: Qt.AlignCenter; key: "fortress.set_up"
            }
        }
    }
}
