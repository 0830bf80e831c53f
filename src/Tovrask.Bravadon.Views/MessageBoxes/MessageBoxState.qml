import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

MessageBoxStateUiView {
    id: view

    // the maximum width of each button
    readonly property real buttonRoom: secondary.active ? (content.width - Theme.gap) / 2 : content.width

    hasOverlayBackground: true
    opaqueBackground: backdrop
    windowPanel: window
    headerText: popup.title
    messageText: message
    messageContentPanel: content
    anywhereButton: anywhere
    closeButton: popup.closeButton
    mainButton: main
    secondaryButton: secondary

    anchors.fill: parent

    SceneObject { id: backdrop; active: false; anchors.fill: parent; Backdrop {} }
    // If the close button is the only button, a tap anywhere closes the box, too.
    ButtonComponent { id: anywhere; anchors.fill: parent; clickedAudio: "audio/interface/Button" }
    // The view can move the window, so the window has no anchors.
    SceneObject {
        id: window
        width: view.width
        height: view.height

        Popup {
            id: popup
            closeButton.active: false
            buttons: [
                Button { id: secondary; active: false; width: Math.min(implicitWidth, view.buttonRoom) },
                Button { id: main; active: false; width: Math.min(implicitWidth, view.buttonRoom) }
            ]

            SceneObject { id: content; active: false; width: parent.width; height: childrenRect.height }
            Well {
                visible: message.active
                width: parent.width
                height: Math.max(content.active ? 0 : 160, message.height + 2 * Theme.gapLarge)

                Paragraph {
                    id: message; anchors.centerIn: parent; width: parent.width - 2 * Theme.margin
                    size: text.length > 240 ? Theme.fontSmall : Theme.fontLarge; alignment: Qt.AlignHCenter
                }
            }
        }
    }
}
