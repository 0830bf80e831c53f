import QtQuick

// A panel as high as what stands in it, one below the other. What is switched off leaves no gap.
Panel {
    default property alias content: column.data
    property alias spacing: column.spacing

    width: parent.width
    height: column.height + 2 * column.y + 10 // its lip

    Column { id: column; x: Theme.gapLarge; y: Theme.margin; width: parent.width - 2 * x; spacing: Theme.gapSmall }
}
