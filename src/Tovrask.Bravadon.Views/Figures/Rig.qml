import QtQuick
import Tovrask.Bravadon.Views

// Connects the parts of a figure. Its feet stand at (60, 140). Its neck is at (60, 88), and its body ends at (60, 130).
Figure {
    id: figure

    property bool isMirrored: false
    property var rimColors // Undefined outside a board. On a board, the colour of the outline shows the figure's team.
    readonly property FigurePart whole: whole
    readonly property FigurePart back: back
    readonly property FigurePart leftFoot: leftFoot
    readonly property FigurePart rightFoot: rightFoot
    readonly property FigurePart torso: torso
    readonly property FigurePart head: head
    readonly property FigurePart offHand: offHand
    readonly property FigurePart weaponHand: weaponHand

    folder: "sprites/characters/"
    width: 120
    height: 150
    transformOrigin: Item.Bottom
    transform: Scale { origin.x: 60; xScale: figure.isMirrored ? -1 : 1 }

    FigurePart {
        id: whole
        pivot: Qt.point(60, 140)

        Item {
            id: rims

            readonly property var colors: figure.rimColors ?? ({main: "#ffffff"})

            visible: figure.rimColors !== undefined

            FigurePart { id: backRim; slot: "BackRim"; pivot: Qt.point(60, 88); colors: rims.colors }
            FigurePart {
                id: torsoRim
                pivot: Qt.point(60, 130)

                FigurePart { slot: "BodyRim"; colors: rims.colors }
                FigurePart { id: headRim; slot: "HeadRim"; pivot: Qt.point(60, 88); colors: rims.colors }
            }
        }
        FigurePart { id: back; slot: "Back"; pivot: Qt.point(60, 88); rim: backRim }
        Item { x: 46; y: 134; FigurePart { id: leftFoot; slot: "Foot" } }
        Item { x: 75; y: 134; FigurePart { id: rightFoot; slot: "Foot" } }

        FigurePart {
            id: torso
            pivot: Qt.point(60, 130)
            rim: torsoRim

            FigurePart { slot: "Body" }
            FigurePart { id: head; slot: "Head"; pivot: Qt.point(60, 88); rim: headRim }
            FigurePart { id: offHand; slot: "Off"; pivot: Qt.point(30, 104) }
            FigurePart { id: weaponHand; slot: "Weapon"; pivot: Qt.point(100, 102) }
        }
    }
}
