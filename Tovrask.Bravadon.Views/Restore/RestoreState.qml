import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

RestoreStateUiView {
    savedGame: saved
    currentGame: current
    acceptRestoreButton: saved.button
    cancelRestoreButton: current.button

    anchors.fill: parent

    Page {
        id: page
        titleKey: "restore_alert.title"
        closeButton.active: false

        Column {
            anchors.centerIn: parent
            width: parent.width
            spacing: Theme.gapLarge + page.safeArea.spare * 0.06

            Paragraph { key: "restore.explanation"; alignment: Qt.AlignHCenter }
            Row {
                spacing: Theme.gapSmall

                SavedGame { id: saved; titleKey: "restore.saved_game"; colors: Theme.green; button.look: Button.Green; button.key: "restore.accept" }
                SavedGame { id: current; titleKey: "restore.current_game"; colors: Theme.blue; button.look: Button.Blue; button.key: "restore.cancel" }
            }
        }
    }
}
