import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RemoveFriendPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    confirmButton: confirm
    toggleBlock: block
    titleText: popup.title
    descriptionText: description
    blockDescriptionText: consequence

    anchors.fill: parent

    Popup {
        id: popup
        buttons: Button { id: confirm; width: 320; isCostly: true; look: Button.Red }

        Icon { anchors.horizontalCenter: parent.horizontalCenter; size: 140; source: "sprites/symbols/BrokenHeart.svg" }
        Paragraph { id: description; alignment: Qt.AlignHCenter }
        Well {
            width: parent.width
            height: consequence.y + consequence.height + Theme.gap

            Label {
                id: blockTitle; x: Theme.margin; y: Theme.gap; width: block.x - x - Theme.gap; height: 44
                key: "remove.friend_block"; alignment: Qt.AlignVCenter
            }
            Paragraph {
                id: consequence; x: blockTitle.x; y: blockTitle.y + blockTitle.height + 2; width: blockTitle.width
                size: Theme.fontSmall; color: Theme.soft
            }
            Toggle { id: block; x: parent.width - width - Theme.margin; anchors.verticalCenter: parent.verticalCenter }
        }
    }
}
