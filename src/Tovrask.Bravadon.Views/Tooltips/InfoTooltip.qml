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
            id: heading; x: 30; y: 22; width: 400; height: 48; size: Theme.fontLarge; color: Theme.gold
            alignment: Qt.AlignCenter
        }
        Paragraph { id: description; x: 30; y: heading.text ? 76 : 28; width: 400; alignment: Qt.AlignHCenter }
    }
    TooltipArrow { id: arrow }
}
