import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

InfoTooltipUiView {
    arrow: arrow
    content: bubble
    title: heading
    descriptionText: description

    Panel {
        id: bubble
        width: 460
        height: description.y + description.height + 38

        Label {
            id: heading; x: 30; y: 22; width: bubble.width - 2 * x; height: text ? 48 : 0; size: Theme.fontLarge
            color: Theme.gold; alignment: Qt.AlignCenter
        }
        Paragraph {
            id: description; x: heading.x; y: heading.y + heading.height + Theme.gapTiny; width: heading.width
            alignment: Qt.AlignHCenter
        }
    }
    TooltipArrow { id: arrow }
}
