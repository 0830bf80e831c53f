import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

PurchaseDialogUiView {
    id: view

    productText: product
    priceText: price
    buyButton: buy
    payLaterButton: payLater
    cancelButton: cancel
    failButton: fail

    anchors.fill: parent
    sortingOrder: 30000 // Above all of the game.

    component DialogButton: PointerArea {
        id: button
        property alias text: label.text
        property alias color: plate.color
        property alias textSize: label.font.pixelSize
        height: 84

        Rectangle {
            id: plate
            anchors.fill: parent
            radius: 18
            opacity: button.isPressed ? 0.7 : 1
        }
        TextComponent {
            id: label
            anchors.fill: parent
            alignment: Qt.AlignCenter
            font.pixelSize: 34
            shrinks: true
        }
    }

    Rectangle {
        anchors.fill: parent
        color: "#b8140b2c"
    }
    PointerArea { anchors.fill: parent } // Keeps touches away from the game.

    Rectangle {
        anchors.centerIn: parent
        width: 600
        height: 560
        radius: 28
        color: "#f7f2ff"

        TextComponent {
            x: 30
            y: 28
            width: 540
            height: 40
            alignment: Qt.AlignCenter
            font.pixelSize: 26
            color: "#8a7aa8"
            text: "Local store · no real money"
        }
        TextComponent {
            id: product
            x: 30
            y: 84
            width: 540
            height: 60
            alignment: Qt.AlignCenter
            font.pixelSize: 44
            color: "#33164f"
            shrinks: true
        }
        TextComponent {
            id: price
            x: 30
            y: 150
            width: 540
            height: 50
            alignment: Qt.AlignCenter
            font.pixelSize: 36
            color: "#6b4a9e"
        }
        DialogButton { id: buy; x: 40; y: 224; width: 520; color: "#2fa84f"; text: "Buy" }
        DialogButton { id: cancel; x: 40; y: 324; width: 520; color: "#8a7aa8"; text: "Cancel" }

        // What else can happen in a store.
        DialogButton { id: payLater; x: 40; y: 444; width: 250; color: "#5b7fd6"; textSize: 26; text: "Pay later" }
        DialogButton { id: fail; x: 310; y: 444; width: 250; color: "#c85a5a"; textSize: 26; text: "Let it fail" }
    }
}
