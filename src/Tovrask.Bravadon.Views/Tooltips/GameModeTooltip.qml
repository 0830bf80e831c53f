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

    component Title: Label {
        x: 30; width: parent.width - 2 * x; height: 48; size: Theme.fontLarge; alignment: Qt.AlignCenter
    }
    component Description: Paragraph { x: 30; width: parent.width - 2 * x; alignment: Qt.AlignHCenter }

    Panel {
        id: bubble
        width: 520
        height: ranked.y + ranked.height + 38

        Title { id: casualTitle; y: 22; color: Theme.good }
        Description { id: casual; y: casualTitle.y + casualTitle.height + 4 }
        Divider { id: line; x: casual.x; y: casual.y + casual.height + Theme.gap; width: casual.width }
        Title { id: rankedTitle; y: line.y + Theme.gap; color: Theme.gold }
        Description { id: ranked; y: rankedTitle.y + rankedTitle.height + 4 }
    }
    TooltipArrow { id: arrow }
}
