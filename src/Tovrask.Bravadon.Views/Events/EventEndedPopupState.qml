import QtQuick
import Host.Qt
import Tovrask.Bravadon.Views
import "../Controls"

EventEndedPopupStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    okButton: ok
    eventFrontCreativeHolder: front
    eventBackCreativeHolder: frame.holder

    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "events.ended.title"
        buttons: Button { id: ok; look: Button.Green; key: "events.ok" }

        CreativeFrame {
            id: frame
            width: parent.width
            height: 340
            colors: Theme.purple

            SceneObject { id: front; anchors.fill: parent }
        }
        Paragraph { key: "events.ended.text"; alignment: Qt.AlignHCenter }
    }
}
