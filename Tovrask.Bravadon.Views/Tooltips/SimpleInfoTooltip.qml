import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

SimpleInfoTooltipUiView {
    arrow: arrow
    content: bubble
    descriptionText: description

    ImageComponent {
        id: bubble
        width: 460
        height: description.height + 66
        border: 40
        source: "sprites/shared/Panel.svg"
        colors: ({main: "#5b3fa6", light: "#a888ea", dark: "#3b2675"})

        TextComponent {
            id: description
            x: 30
            y: 28
            width: 400
            alignment: Qt.AlignHCenter
            wraps: true
            font.pixelSize: 30
            font.bold: true
        }
    }
    ImageComponent {
        id: arrow
        width: 44
        height: 60
        source: "sprites/shared/TooltipArrow.svg"
        colors: ({main: "#5b3fa6"})
    }
}
