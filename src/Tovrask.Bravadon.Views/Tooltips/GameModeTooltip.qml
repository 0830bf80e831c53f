import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GameModeTooltipUiView {
    arrow: arrow
    content: bubble
    casualTitleText: casualTitle
    casualDescriptionText: casual
    rankedTitleText: rankedTitle
    rankedDescriptionText: ranked

    Panel {
        id: bubble
        width: 520
        height: ranked.y + ranked.height + 38

        Label {
            id: casualTitle; x: 30; y: 22; width: 460; height: 48; size: Theme.fontLarge; color: Theme.good
            alignment: Qt.AlignCenter
        }
        Paragraph { id: casual; x: 30; y: 74; width: 460; alignment: Qt.AlignHCenter }
        Divider { id: line; x: 30; y: casual.y + casual.height + Theme.gap; width: 460 }
        Label {
            id: rankedTitle; x: 30; y: line.y + Theme.gap; width: 460; height: 48; size: Theme.fontLarge
            color: Theme.gold; alignment: Qt.AlignCenter
        }
        Paragraph { id: ranked; x: 30; y: rankedTitle.y + 52; width: 460; alignment: Qt.AlignHCenter }
    }
    TooltipArrow { id: arrow }
}
