import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// Shows the tournament's extra rules one below the other. The template that contains the panel must set its width.
TournamentModifiersPanelUiView {
    id: panel
    rootObject: rules
    height: rules.height

    Column { id: rules; width: panel.width; spacing: Theme.gapTiny }
}
