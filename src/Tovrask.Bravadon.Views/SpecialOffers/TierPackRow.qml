import QtQuick
import Tovrask.Bravadon.Views

// A row of rewards. If there are too many rewards for its width, the row shrinks.
TierPackRowUiView {
    id: view

    cellPrefab: TierCell {}
    cellHolder: row

    width: parent ? parent.width : 0
    height: 186

    Row { id: row; x: (view.width - width) / 2; spacing: 4; scale: Math.min(1, view.width / Math.max(1, width)) }
}
