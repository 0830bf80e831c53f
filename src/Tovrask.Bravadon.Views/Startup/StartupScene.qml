pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import "../Figures"

// Champions on a stage at night, while the game loads.
Item {
    id: scene

    readonly property real spare: height - 1280 // Tall screens get more sky.

    component Tree: ImageComponent { source: "sprites/scenery/Tree.svg" }
    component Torch: ImageComponent {
        width: 75
        height: 170
        source: "sprites/scenery/Torch.svg"

        ImageComponent {
            anchors { centerIn: parent; verticalCenterOffset: -33 }
            z: -1
            width: 408
            height: 408
            source: "sprites/scenery/Glow.svg"
        }
    }
    component Shadow: ImageComponent {
        required property Item champion

        x: champion.x + (champion.width - width) / 2
        y: champion.y + champion.height - 10 * champion.scale // at the feet
        source: "sprites/shared/Shadow.svg"
    }

    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: "#2a1a5a" }
            GradientStop { position: 0.45; color: "#553a9c" }
            GradientStop { position: 0.7; color: "#3b2a78" }
        }
    }

    Item {
        id: world
        x: (scene.width - land.width) / 2
        y: scene.spare * 0.6

        ImageComponent { id: land; y: -215; source: "sprites/startup/Backdrop.svg" }
        Repeater {
            // Wide screens show more on both sides. The pictures overlap by 1, so that no gap is visible.
            model: world.x > 0 ? [1 - land.width, land.width - 1] : []
            ImageComponent {
                required property real modelData; x: modelData; y: land.y; isMirrored: true
                source: "sprites/startup/Backdrop.svg"
            }
        }

        Repeater {
            model: 12
            Tree {
                required property int index

                x: index * 96 - 222
                y: 645 + index % 2 * 10
                width: 74
                height: 93
            }
        }
        Tree { x: -60; y: 610; width: 126; height: 158 }
        Tree { x: 654; y: 610; width: 126; height: 158 }
        Tree { x: 20; y: 640; width: 144; height: 180 }
        Tree { x: 556; y: 640; width: 144; height: 180 }

        Rectangle {
            x: -world.x
            y: 1050
            width: scene.width
            height: scene.height
            gradient: Gradient {
                GradientStop { position: 0; color: "#392670" }
                GradientStop { position: 0.25; color: "#2a1a58" }
            }
        }
        Column { // the steps in front of the stage
            x: -world.x
            y: 1096
            width: scene.width

            Rectangle { width: parent.width; height: 24; color: "#6b4a9e" }
            Rectangle { width: parent.width; height: 6; color: "#33164f" }
            Rectangle { width: parent.width; height: 16; color: "#54378a" }
            Rectangle { width: parent.width; height: 6; color: "#33164f" }
        }

        ImageComponent { x: -41; y: 760; source: "sprites/startup/Stage.svg" }

        Shadow { champion: ranger; width: 204; height: 52 }
        Shadow { champion: sorcerer; width: 204; height: 52 }
        Shadow { champion: knight; width: 234; height: 58 }
        Rig { x: 300; y: 655; scale: 1.75; character: "MagmaDrake" }
        Rig { id: sorcerer; x: 515; y: 762; scale: 2.25; isMirrored: true; character: "IceSorcerer" }
        Rig { id: ranger; x: 88; y: 763; scale: 2.3; character: "DesertRanger" }
        Rig { id: knight; x: 295; y: 880; scale: 2.55; character: "EmpireKnight" }

        Torch { x: 4; y: 936 }
        Torch { x: 641; y: 936 }
    }
}
