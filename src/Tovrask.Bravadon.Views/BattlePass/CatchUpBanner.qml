import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BattlePassCatchUpBannerUiView {
    id: banner

    readonly property bool isWide: width > 400

    bannerText: words
    countdownUiView: timer
    infoButton: info
    activateButton: activate

    active: false
    width: 330
    height: 84

    Pressable {
        id: activate
        anchors.fill: parent

        Plate { anchors.fill: parent; colors: Theme.red }
        Icon { id: icon; x: 4; y: 6; size: 64; source: "sprites/battlePass/Boost.svg" }
        Label {
            id: words
            x: icon.x + icon.width; y: 6; width: banner.width - x - (banner.isWide ? x : 14); height: 36
            size: banner.isWide ? Theme.fontBody : Theme.fontSmall; alignment: Qt.AlignCenter
        }
        Countdown {
            id: timer
            x: words.x; y: 40; width: banner.width - 2 * x; height: 32
            isFlat: true; size: Theme.fontSmall; color: Theme.glow
        }
    }
    Pressable {
        id: info
        x: banner.width - width
        y: banner.isWide ? 8 : 28
        width: 60
        height: 60
        Icon { anchors.centerIn: parent; size: banner.isWide ? 44 : 32; source: "sprites/symbols/Info.svg" }
    }
}
