import QtQuick
import Tovrask.Bravadon.Views

GuildArtifactGridRowCellUiView {
    id: row

    leftPanel: left
    middlePanel: middle
    rightPanel: right

    ArtifactPanel { id: left }
    ArtifactPanel { id: middle; x: (row.width - width) / 2 }
    ArtifactPanel { id: right; x: row.width - width }
}
