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
        height: description.height + 66

        Paragraph {
            id: description
            x: 30
            y: 28
            width: 400
            alignment: Qt.AlignHCenter
        }
    }
    TooltipArrow { id: arrow }
}
