import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildArtifactLockedCellUiView {
    id: row

    info: info

    FocusPanel {
        id: focus
        arrowPosition: row.arrowPosition

        Icon { id: lock; x: Theme.gapLarge; y: 26; size: 64; source: "sprites/symbols/Lock.svg" }
        Paragraph {
            id: info; x: lock.x + lock.size + Theme.gap; y: 16; width: focus.width - x - Theme.gapLarge; height: 84
            alignment: Qt.AlignVCenter
        }
    }
}
