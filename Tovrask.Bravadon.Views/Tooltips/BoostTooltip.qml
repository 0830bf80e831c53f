import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

BoostTooltipUiView {
    id: tooltip
    arrow: arrow
    content: bubble
    iconImage: icon
    nameText: name
    descriptionText: description
    levelText: level

    ImageComponent {
        id: bubble
        width: 560
        height: description.y + description.height + 36
        border: 40
        source: "sprites/shared/Panel.svg"
        colors: ({main: "#5b3fa6", light: "#a888ea", dark: "#3b2675"})

        ImageComponent { id: icon; x: 26; y: 24; width: 60; height: 60; keepsShape: true }
        TextComponent {
            id: name
            x: 100
            y: 32
            width: 290
            shrinks: true
            font.pixelSize: 36
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 4
        }
        TextComponent {
            id: level
            x: 390
            y: 38
            width: 142
            alignment: Qt.AlignRight
            shrinks: true
            color: "#ffd24a"
            font.pixelSize: 28
            font.weight: Font.Black
            outlineColor: "#33164f"
            outlineWidth: 3
        }
        Row {
            anchors.right: parent.right
            anchors.rightMargin: 28
            y: 36

            Repeater {
                model: tooltip.numberOfStars

                ImageComponent { width: 36; height: 36; source: "sprites/synergies/Unit.svg"; colors: ({main: "#ffd24a"}) }
            }
        }
        TextComponent {
            id: description
            x: 30
            y: 98
            width: 500
            wraps: true
            color: "#e6daff"
            font.pixelSize: 28
            font.bold: true
        }
    }
    ImageComponent {
        id: arrow
        width: 44
        height: 60
        source: "sprites/shared/TooltipArrow.svg"
        colors: ({main: "#3b2675"})
    }
}
