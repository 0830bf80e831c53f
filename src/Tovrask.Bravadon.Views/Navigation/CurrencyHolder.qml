import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A currency's picture on a plate with its amount.
CurrencyHolderUiView {
    id: holder

    property alias icon: picture.source
    property bool offersMore: false // shows a plus sign

    amountText: amount
    iconTransform: picture
    redirectButton: touch
    currencyCollectTimeline: picture.collect
    currencyReactDirector: picture.react
    wobbleDirector: picture.wobble
    collectAnimation: CurrencyFlight {}
    width: 170
    height: 56

    Pressable {
        id: touch
        width: holder.width
        height: holder.height

        ImageComponent {
            x: 20; y: 6; width: touch.width - x; height: 44; border: 20; source: "sprites/navigation/Holder.svg"
        }
        Label { id: amount; x: 54; width: touch.width - x - 10; height: 54; alignment: Qt.AlignRight | Qt.AlignVCenter }
        CurrencyIcon { id: picture }
        Icon { active: holder.offersMore; x: 32; y: 32; size: 28; source: "sprites/navigation/Plus.svg" }
    }
}
