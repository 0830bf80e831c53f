import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// The game behind the dialog may be paused. The dialog's timelines use the clock `Unscaled`, so that they still play.
SpeechDialogStateUiView {
    id: view

    readonly property bool isAbovePart: floor > 0 // The dialog stands above a part of the screen.

    dialogText: text
    subject: speaker
    previousSubject: leaver
    continueButton: anywhere
    speechChangedTimeline: speaks
    actorChangedTimeline: changes
    tapToContinueObject: hint
    anchors.fill: parent

    Rectangle {
        id: shade
        y: parent.height - height
        width: parent.width
        height: (view.isAbovePart ? 240 : 560) + safe.below
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(Theme.night, 0) }
            GradientStop { position: 0.5; color: Qt.alpha(Theme.night, 0.55) }
            GradientStop { position: 0.8; color: Theme.night }
        }
    }
    PhoneColumn {
        id: safe

        Item {
            x: Theme.margin
            y: (view.isAbovePart ? view.floor - safe.y : hint.y) - height - Theme.gapSmall
            width: Theme.phonePageWidth
            height: Math.max(160, text.height + 88)

            SpeechActor { id: leaver; active: false; scale: speaker.scale }
            // Above a part of the screen, a speaker at full size would hide the name on the character's card.
            SpeechActor { id: speaker; nameText: name; scale: view.isAbovePart ? 0.75 : 1 }
            ImageComponent {
                id: bubble
                anchors.fill: parent
                border: 44
                source: "sprites/onboarding/Bubble.svg"

                ImageComponent {
                    x: speaker.isLeft ? 250 : bubble.width - 250 - width
                    y: 9 - height
                    isMirrored: speaker.isLeft
                    source: "sprites/onboarding/BubbleTail.svg"
                }
                Paragraph {
                    id: text
                    x: 36
                    y: (bubble.height - height) / 2 + 2
                    width: bubble.width - 2 * x
                    size: Theme.fontBody + 3
                    color: Theme.ink
                }
                Plate {
                    x: speaker.isLeft ? bubble.width - width - 28 : 28
                    y: -32
                    width: name.width + 2 * name.x
                    height: 60

                    Label {
                        id: name; x: 22; width: Math.min(implicitWidth, 250); height: 54; alignment: Qt.AlignCenter
                    }
                }
            }
        }
        TapToContinue {
            id: hint; active: false; x: (Theme.phoneWidth - width) / 2; y: safe.height - height - Theme.gap
        }
    }
    ButtonComponent { id: anywhere; anchors.fill: parent }

    Director {
        playsWhenEnabled: true
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: shade; property: "opacity"; keys: [0, 0, 0.2, 1] }
            PropertyTrack { target: speaker; property: "away"; keys: [0, 1, 0.22, -0.05, 0.34, 0] }
            PropertyTrack { target: bubble; property: "scale"; keys: [0, 0.5, 0.16, 1.04, 0.26, 1] }
            ControlTrack { ControlClip { start: 0.1; duration: 1; source: speaks } }
        }
    }
    Director {
        id: speaks
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: text; property: "opacity"; keys: [0, 0, 0.16, 1] }
            PropertyTrack {
                target: speaker; property: "stretch"
                keys: [0, 1, 0.1, 0.94, 0.24, 1.05, 0.38, 0.97, 0.52, 1.03, 0.66, 0.98, 0.8, 1.015, 1, 1]
            }
            PlayAudioEventTrack { PlayAudioEventClip { start: 0.02; eventData: "audio/interface/Speech" } }
        }
    }
    Director {
        id: changes
        clock: Director.Unscaled
        asset: Timeline {
            ActiveTrack { target: leaver; afterwards: ActiveTrack.Inactive; Clip { duration: 0.2 } }
            PropertyTrack { target: leaver; property: "away"; keys: [0, 0, 0.2, 1] }
            PropertyTrack { target: speaker; property: "away"; keys: [0.1, 1, 0.32, -0.05, 0.44, 0] }
            PropertyTrack { target: bubble; property: "scale"; keys: [0, 1, 0.08, 0.94, 0.2, 1.03, 0.3, 1] }
            ControlTrack { ControlClip { duration: 1; source: speaks } }
        }
    }
}
