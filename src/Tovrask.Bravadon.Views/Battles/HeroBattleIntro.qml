pragma ComponentBehavior: Bound

import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Figures"

// A band across the screen, with the hero at one end.
HeroBattleIntroUiView {
    id: side

    property bool isMirrored: false
    property var colors

    readonly property var tone: isDark ? Theme.well : colors

    hero: rig
    panelPlace: place
    width: 960
    height: 420

    ImageComponent {
        x: -100; width: parent.width - 2 * x; height: parent.height; maxPixels: 1024; colors: side.tone
        source: "sprites/battle/IntroBand.svg"
    }
    // Outlines of things from the hero's home, in a row along the band.
    Row {
        x: side.isMirrored ? 30 : side.width - width - 30
        y: 36
        width: 600
        height: 290
        rotation: -5
        opacity: 0.3
        spacing: 30

        Repeater {
            model: side.background

            ImageComponent {
                required property string modelData

                y: parent.height - height
                source: modelData
                colors: Object.assign({accent: side.tone.light}, side.tone) // Some drawings have a fourth colour.
            }
        }
    }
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
