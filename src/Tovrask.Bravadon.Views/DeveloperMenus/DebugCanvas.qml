import Tovrask.Bravadon.Views
import "../Controls"

DebugCanvasUiView {
    safeArea: safe
    anchors.fill: parent

    SafeArea { id: safe }
}
