import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Used instead of the purchase dialog of a phone's store.
PurchaseDialogUiView {
    productText: product
    priceText: price
    buyButton: buy
    payLaterButton: payLater
    cancelButton: cancel
    failButton: fail

    anchors.fill: parent
    sortingOrder: 30000 // above all screens of the game

    component DialogButton: PointerArea {
        id: button

        property alias key: label.key
        property alias colors: plate.colors

        width: 278 // Two buttons fill a row.
        height: Theme.buttonHeight
        opacity: 0.5 + 0.5 * readiness

        Plate { id: plate; anchors.fill: parent; scale: button.isPressed ? 0.94 : 1 }
        Label { id: label; width: button.width; height: button.height - Theme.plateEdge; alignment: Qt.AlignCenter }
    }

    Rectangle { anchors.fill: parent; color: Theme.scrim }
    PointerArea { anchors.fill: parent } // Keeps touches away from the game.

    Popup {
        titleKey: "store.title"
        colors: Theme.blue
        closeButton.active: false

        Label { id: product; width: parent.width; size: Theme.fontLarge; alignment: Qt.AlignHCenter }
        Label { id: price; width: parent.width; size: Theme.fontTitle; color: Theme.gold; alignment: Qt.AlignHCenter }
        Paragraph { key: "store.no_real_money"; color: Theme.soft; alignment: Qt.AlignHCenter }
        Grid {
            columns: 2
            spacing: Theme.gap

            DialogButton { id: buy; isCostly: true; colors: Theme.green; key: "vault.buy" }
            DialogButton { id: cancel; colors: Theme.purple; key: "button_cancel" }

            // For developers: other results that a purchase can have.
            DialogButton { id: payLater; isCostly: true; colors: Theme.grey; key: "store.pay_later" }
            DialogButton { id: fail; colors: Theme.grey; key: "store.fail" }
        }
    }
}
