pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import "../Figures"

// Champions on a stage at night, while the game loads.
Item {
    id: scene

    readonly property real spare: height - 1280 // Tall screens get more sky.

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
        x: (scene.width - 720) / 2
        y: scene.spare * 0.6

        ImageComponent { id: land; y: -215; source: "sprites/startup/Backdrop.svg" }
        Repeater {
            model: world.x > 0 ? [1 - land.width, land.width - 1] : [] // Wide screens show more on both sides.
            ImageComponent {
                required property real modelData; x: modelData; y: land.y; isMirrored: true
                source: "sprites/startup/Backdrop.svg"
            }
        }

        Repeater {
            model: 12
            ImageComponent {
                required property int index
                x: index * 96 - 222
                y: 645 + index % 2 * 10
                width: 74
                height: 93
                source: "sprites/scenery/Tree.svg"
            }
        }
        ImageComponent { x: -60; y: 610; width: 126; height: 158; source: "sprites/scenery/Tree.svg" }
        ImageComponent { x: 654; y: 610; width: 126; height: 158; source: "sprites/scenery/Tree.svg" }
        ImageComponent { x: 20; y: 640; width: 144; height: 180; source: "sprites/scenery/Tree.svg" }
        ImageComponent { x: 556; y: 640; width: 144; height: 180; source: "sprites/scenery/Tree.svg" }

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
        // The steps in front of the stage.
        Rectangle { x: -world.x; y: 1096; width: scene.width; height: 24; color: "#6b4a9e" }
        Rectangle { x: -world.x; y: 1120; width: scene.width; height: 6; color: "#33164f" }
        Rectangle { x: -world.x; y: 1126; width: scene.width; height: 16; color: "#54378a" }
        Rectangle { x: -world.x; y: 1142; width: scene.width; height: 6; color: "#33164f" }

        ImageComponent { x: -41; y: 760; source: "sprites/startup/Stage.svg" }

        Repeater {
            model: [Qt.rect(46, 890, 204, 52), Qt.rect(473, 890, 204, 52), Qt.rect(238, 1004, 234, 58)]
            ImageComponent {
                required property rect modelData
                x: modelData.x
                y: modelData.y
                width: modelData.width
                height: modelData.height
                source: "sprites/shared/Shadow.svg"
            }
        }
        Rig { x: 300; y: 655; scale: 1.75; character: "MagmaDrake" }
        Rig { x: 515; y: 762; scale: 2.25; isMirrored: true; character: "IceSorcerer" }
        Rig { x: 88; y: 763; scale: 2.3; character: "DesertRanger" }
        Rig { x: 295; y: 880; scale: 2.55; character: "EmpireKnight" }

        ImageComponent { x: -162; y: 784; width: 408; height: 408; source: "sprites/scenery/Glow.svg" }
        ImageComponent { x: 474; y: 784; width: 408; height: 408; source: "sprites/scenery/Glow.svg" }
        ImageComponent { x: 4; y: 936; width: 75; height: 170; source: "sprites/scenery/Torch.svg" }
        ImageComponent { x: 641; y: 936; width: 75; height: 170; source: "sprites/scenery/Torch.svg" }
    }
}
