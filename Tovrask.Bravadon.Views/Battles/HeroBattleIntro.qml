import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Figures"

// A band across the screen. The hero stands at its beginning and looks along it.
HeroBattleIntroUiView {
    id: side

    property bool isMirrored: false
    property alias colors: band.colors

    hero: rig
    nameText: name
    levelBadge: badge
    levelBadgeImage: badgeImage
    levelText: level
    width: 960
    height: 420

    ImageComponent { id: band; x: -100; width: parent.width + 200; height: parent.height; maxPixels: 1024; source: "sprites/battle/IntroBand.svg" }
    Rig {
        id: rig
        x: side.isMirrored ? 660 : 190
        y: side.isMirrored ? 180 : 226
        scale: 3
        isMirrored: side.isMirrored
    }
    Label {
        id: name
        x: side.isMirrored ? 160 : 420
        y: side.isMirrored ? 160 : 200
        width: 380
        alignment: side.isMirrored ? Qt.AlignLeft : Qt.AlignRight
        size: Theme.fontTitle
    }
    SceneObject {
        id: badge
        x: side.isMirrored ? 520 : 370
        y: side.isMirrored ? 250 : 296
        width: 84
        height: 84

        ImageComponent { id: badgeImage; anchors.fill: parent; keepsShape: true }
        Label {
            id: level
            anchors.fill: parent
            alignment: Qt.AlignCenter
            size: Theme.fontTitle
        }
    }
}
