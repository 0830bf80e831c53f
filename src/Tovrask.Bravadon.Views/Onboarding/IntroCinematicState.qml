import QtQuick
import Tovrask.Bravadon.Views
import "../Cinematic"
import "../Controls"

IntroCinematicStateUiView {
    skipButton: skip
    continueButton: next
    cinematicSteps: [peace, countess, siege, defenders]
    anchors.fill: parent

    ScreenTransitionMusicDataComponent { musicEventData: "audio/music/Calm" }
    PeaceShot { id: peace; key: "cinematic.step_0" }
    CountessShot { id: countess; key: "cinematic.step_1" }
    SiegeShot { id: siege; key: "cinematic.step_2" }
    DefendersShot { id: defenders; key: "cinematic.step_3" }

    ButtonComponent {
        id: next
        anchors.fill: parent
        clickedAudio: "audio/interface/Button"

        TapToContinue { x: (next.width - width) / 2; y: next.height - safe.below - height - Theme.gapLarge }
    }
    SafeArea {
        id: safe

        Button {
            id: skip
            active: next.active // Touches are locked until `next` is active.
            x: safe.width - width - Theme.margin
            y: Theme.margin
            width: 220
            height: Theme.smallButtonHeight
            key: "cinematic.skip"
        }
    }
}
