import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Tooltips"

ModifierTooltipUiView {
    arrow: arrow
    content: bubble
    iconImage: icon
    descriptionText: name

    Panel {
        id: bubble
        width: 380
        height: 116

        Icon { id: icon; x: 28; y: 24 }
        Label { id: name; x: 96; width: 256; height: 104; alignment: Qt.AlignCenter; size: Theme.fontLarge }
    }
    TooltipArrow { id: arrow }
}
