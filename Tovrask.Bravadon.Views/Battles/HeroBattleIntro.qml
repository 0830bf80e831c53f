import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Figures"

// A band across the screen. The hero stands at its beginning and looks along it.
HeroBattleIntroUiView {
    id: side

    property bool isMirrored: false
    property var colors

    hero: rig
    panelPlace: place
    width: 960
    height: 420

    ImageComponent { id: band; x: -100; width: parent.width + 200; height: parent.height; maxPixels: 1024; colors: side.isDark ? Theme.well : side.colors; source: "sprites/battle/IntroBand.svg" }
    Rig {
        id: rig
        x: side.isMirrored ? 660 : 190
        y: side.isMirrored ? 180 : 226
        scale: 3
        look: side.isDark ? Qt.alpha(Theme.night, 0.7) : Theme.clear
        isMirrored: side.isMirrored
    }
    SceneObject {
        id: place
        x: side.isMirrored ? 150 : 430
        y: side.isMirrored ? 140 : 180
        scale: 1.22
    }
}
