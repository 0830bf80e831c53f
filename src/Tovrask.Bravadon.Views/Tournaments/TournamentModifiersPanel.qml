import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Give it a width: its cells stand one below the other.
TournamentModifiersPanelUiView {
    id: panel
    rootObject: rules
    height: rules.height

    Column { id: rules; width: panel.width; spacing: Theme.gapTiny }
}
