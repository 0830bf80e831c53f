import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

BattlePassCatchUpBannerUiView {
    id: banner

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
        Icon { x: 4; y: 6; size: 64; source: "sprites/battlePass/Boost.svg" }
        Label {
            id: words; x: 68; y: 6; width: banner.width - x - (banner.width > 400 ? 68 : 14); height: 36
            alignment: Qt.AlignCenter; size: banner.width > 400 ? Theme.fontBody : Theme.fontSmall
        }
        Countdown {
            id: timer; x: 68; y: 40; width: banner.width - 2 * x; height: 32; isFlat: true; size: Theme.fontSmall
            color: Theme.glow
        }
    }
    Pressable {
        id: info
        x: banner.width - width
        y: banner.width > 400 ? 8 : 28
        width: 60
        height: 60
        Icon { anchors.centerIn: parent; size: banner.width > 400 ? 44 : 32; source: "sprites/symbols/Info.svg" }
    }
}
