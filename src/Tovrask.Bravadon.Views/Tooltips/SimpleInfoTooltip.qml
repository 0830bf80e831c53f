import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SimpleInfoTooltipUiView {
    arrow: arrow
    content: bubble
    descriptionText: description

    Panel {
        id: bubble
        width: 460
        height: description.y + description.height + 38

        Paragraph {
            id: description
            x: 30
            y: 28
            width: bubble.width - 2 * x
            alignment: Qt.AlignHCenter
        }
    }
    TooltipArrow { id: arrow }
}
