import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

FriendReferralCell {
    claimRewardButtonComponent: claim
    checkmarkImage: done
    gemsAmountText: amount

    width: 116
    height: 140

    Pressable {
        id: claim
        anchors.fill: parent

        Plate { anchors.fill: parent; colors: claim.isInteractable ? Theme.green : Theme.well }
        Icon {
            x: (claim.width - size) / 2; y: 10; size: 80; opacity: done.active ? 0.7 : 1
            source: "sprites/currencies/Gems.svg"
        }
        Label { id: amount; x: Theme.gapTiny; y: 86; width: claim.width - 2 * x; height: 40; alignment: Qt.AlignCenter }
        Icon { id: done; x: (claim.width - size) / 2; y: 76; size: 52; source: "sprites/symbols/Chosen.svg" }
        Badge { active: claim.isInteractable; label.text: "!" }
    }
}
