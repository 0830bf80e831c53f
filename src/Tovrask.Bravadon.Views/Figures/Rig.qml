import QtQuick
import Tovrask.Bravadon.Views

// Connects the parts of a figure.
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

    readonly property point neck: Qt.point(60, 88)
    readonly property point hips: Qt.point(60, 130)
    readonly property point ground: Qt.point(60, 140) // between the feet

    folder: "sprites/characters/"
    width: 120
    height: 150
    transformOrigin: Item.Bottom
    transform: Scale { origin.x: 60; xScale: figure.isMirrored ? -1 : 1 }

    FigurePart {
        id: whole
        pivot: figure.ground

        Item {
            id: rims

            readonly property var colors: figure.rimColors ?? ({main: "#ffffff"})

            visible: figure.rimColors !== undefined

            FigurePart { id: backRim; slot: "BackRim"; pivot: figure.neck; colors: rims.colors }
            FigurePart {
                id: torsoRim
                pivot: figure.hips

                FigurePart { slot: "BodyRim"; colors: rims.colors }
                FigurePart { id: headRim; slot: "HeadRim"; pivot: figure.neck; colors: rims.colors }
            }
        }
        FigurePart { id: back; slot: "Back"; pivot: figure.neck; rim: backRim }
        Item { x: 46; y: 134; FigurePart { id: leftFoot; slot: "Foot" } }
        Item { x: 75; y: 134; FigurePart { id: rightFoot; slot: "Foot" } }

        FigurePart {
            id: torso
            pivot: figure.hips
            rim: torsoRim

            FigurePart { slot: "Body" }
            FigurePart { id: head; slot: "Head"; pivot: figure.neck; rim: headRim }
            FigurePart { id: offHand; slot: "Off"; pivot: Qt.point(30, 104) }
            FigurePart { id: weaponHand; slot: "Weapon"; pivot: Qt.point(100, 102) }
        }
    }
}
