import Host.Qt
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
        Icon { x: 18; y: 10; size: 80; source: "sprites/currencies/Gems.svg"; opacity: done.active ? 0.7 : 1 }
        Label { id: amount; x: Theme.gapTiny; y: 86; width: claim.width - 2 * x; height: 40; alignment: Qt.AlignCenter }
        Icon { id: done; x: 32; y: 76; size: 52; source: "sprites/symbols/Chosen.svg" }
        Badge { active: claim.isInteractable; label.text: "!" }
    }
}
