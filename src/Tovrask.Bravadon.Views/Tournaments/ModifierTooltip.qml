import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Tooltips"

ModifierTooltipUiView {
    arrow: arrow
    content: bubble
    iconImage: icon
    descriptionText: name
    ruleText: rule

    Panel {
        id: bubble
        width: 460
        height: rule.y + rule.height + 38

        Icon { id: icon; x: 28; y: 20 }
        Label {
            id: name; x: 96; width: bubble.width - 2 * x; height: 96; alignment: Qt.AlignCenter; size: Theme.fontLarge
        }
        Paragraph { id: rule; x: 30; y: 90; width: bubble.width - 2 * x; alignment: Qt.AlignHCenter }
    }
    TooltipArrow { id: arrow }
}
