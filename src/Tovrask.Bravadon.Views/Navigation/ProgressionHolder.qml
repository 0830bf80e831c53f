import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Shows the player's progress in the league.
ProgressionHolderUiView {
    id: holder
    currency: "PrestigePointsCurrency"
    amountText: amount
    fillImage: fill
    iconTransform: picture
    redirectButton: touch
    currencyCollectTimeline: picture.collect
    currencyReactDirector: picture.react
    wobbleDirector: picture.wobble
    collectAnimation: CurrencyFlight {}
    height: 56
    width: 240

    Pressable {
        id: touch
        width: holder.width
        height: holder.height

        ImageComponent {
            x: 20; y: 6; width: touch.width - x; height: 44; border: 20; source: "sprites/navigation/Holder.svg"

            ImageComponent {
                id: fill; border: 11; source: "sprites/shared/BarFill.svg"; colors: Theme.blue
                anchors { fill: parent; margins: 6; leftMargin: 14 }
            }
        }
        Label {
            id: amount; x: 58; width: touch.width - x - Theme.gapSmall; height: 54; size: Theme.fontSmall
            alignment: Qt.AlignCenter
        }
        CurrencyIcon { id: picture; y: -4; size: 60; source: "sprites/currencies/Prestige.svg" }
    }
}
