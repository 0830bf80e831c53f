import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Shop"

ShopOfferBaseUiView {
    id: cell

    offerButton: button
    height: 170

    Pressable {
        id: button
        anchors.fill: parent

        Panel { anchors.fill: parent }
        Icon { x: 20; y: 12; size: 140; source: "sprites/currencies/GemsPile.svg" }
        Icon { x: 104; y: 70; size: 80; source: "sprites/currencies/Token.svg" }
        Paragraph {
            x: 200; y: 20; width: 250; height: 124; key: "token_shop.more_tokens"; size: Theme.fontSmall
            alignment: Qt.AlignVCenter
        }
        PriceFace { x: cell.width - width - 26; y: 46; width: 186; colors: Theme.blue; price.key: "token_shop.to_gems" }
    }
}
