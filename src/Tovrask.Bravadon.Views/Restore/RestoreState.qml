import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Cameras"
import "../Controls"

RestoreStateUiView {
    cameraWorldView: camera
    savedGame: saved
    currentGame: current
    acceptRestoreButton: saved.button
    cancelRestoreButton: current.button

    anchors.fill: parent

    // The screen has its own camera, because the board on the screen below may have moved the shared one.
    WorldCamera { id: camera }
    SceneObject { id: savedWorld; anchors.fill: parent }
    SceneObject { id: currentWorld; anchors.fill: parent }
    Page {
        id: page

        readonly property real pictureHeight: 290 + // on the smallest screen
            Math.min(180, safeArea.spare * 0.6) - // Tall screens have larger pictures.
            Math.max(0, explanation.height - 140) // A long explanation leaves less height for the pictures.

        titleKey: "restore_alert.title"
        closeButton.active: false

        Column {
            anchors.centerIn: parent
            width: parent.width
            spacing: Theme.gapLarge + page.safeArea.spare * 0.06

            Paragraph { id: explanation; key: "restore.explanation"; alignment: Qt.AlignHCenter }
            Row {
                spacing: Theme.gapSmall

                SavedGame {
                    id: saved; world: savedWorld; pictureHeight: page.pictureHeight; titleKey: "restore.saved_game"
                    colors: Theme.green; button.look: Button.Green; button.key: "restore.accept"
                }
                SavedGame {
                    id: current; world: currentWorld; pictureHeight: page.pictureHeight
                    titleKey: "restore.current_game"; colors: Theme.blue; button.look: Button.Blue
                    button.key: "restore.cancel"
                }
            }
        }
    }
}
