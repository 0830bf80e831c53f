import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

TooltipStateUiView {
    touchDetectorComponent: touches
    tooltipParent: place

    anchors.fill: parent

    PointerArea { id: touches; anchors.fill: parent }
    SceneObject { id: place; x: parent.width / 2; y: parent.height / 2 }
}
