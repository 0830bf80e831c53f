import QtQuick

// A panel that places its content in a column and is as high as that column. Inactive items leave no gap.
Panel {
    default property alias content: column.data
    property alias spacing: column.spacing

    width: parent.width
    height: column.height + 2 * column.y + Theme.panelEdge

    Column { id: column; x: Theme.gapLarge; y: Theme.margin; width: parent.width - 2 * x; spacing: Theme.gapSmall }
}
