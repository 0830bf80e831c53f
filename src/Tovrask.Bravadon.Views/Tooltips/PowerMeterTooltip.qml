import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

PowerMeterTooltipUiView {
    arrow: arrow
    content: bubble
    title: heading
    descriptionText: description
    gaugesText: gauges

    Panel {
        id: bubble
        width: 460
        height: well.y + well.height + 34

        Label {
            id: heading; x: 30; y: 22; width: bubble.width - 2 * x; height: 48; size: Theme.fontLarge
            color: Theme.gold; alignment: Qt.AlignCenter
        }
        Paragraph {
            id: description; x: heading.x; y: heading.y + heading.height + Theme.gapTiny; width: heading.width
            alignment: Qt.AlignHCenter
        }
        Well {
            id: well
            x: Theme.margin
            y: description.y + description.height + Theme.gapSmall
            width: bubble.width - 2 * x
            height: gauges.height + Theme.gapLarge

            Paragraph {
                id: gauges; anchors.centerIn: parent; width: well.width - Theme.gapLarge; size: Theme.fontSmall
                color: Theme.soft; alignment: Qt.AlignHCenter
            }
        }
    }
    TooltipArrow { id: arrow }
}
