import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"

// Shows how many champions are placed, such as "3/5", and notes about the limit.
ChampionPlaceLimitUiView {
    unitCounterText: counter
    limitNotReachedDescriptionText: more
    limitExceededDescriptionText: tooMany
    markedDescriptionText: marked
    warningText: refused
    limitNotReachedDirector: inviting
    limitReachedDirector: complete
    limitExceededWithExcessUnitsDirector: warning
    limitExceededDirector: refusal
    zeroChampionsPlacedDirector: objection
    championPlaceLimitIncreasedDirector: growth
    newArmySizeAnimatedText: larger

    // A screen's timeline may enlarge this plate. If it enlarged the notes, too, they would not fit into the window.
    readonly property Item counterPlate: plate
    // Other items can lie above this line.
    readonly property real notesTop:
        more.active || tooMany.active || marked.active ? more.y - Theme.gapTiny : -Theme.gapSmall

    width: 120
    height: 52

    component Note: Label {
        id: note
        // The note begins where the player's half of the board begins, because only this half stays bright in the
        // tutorial.
        x: 92
        y: -46
        width: Math.min(implicitWidth, 590) // so that the note fits into a narrow window
        size: Theme.fontSmall
        alignment: Qt.AlignHCenter

        // A dark background, because the note may lie in front of the board.
        Rectangle {
            x: -Theme.gapSmall
            y: -5
            z: -1
            width: note.width + 2 * Theme.gapSmall
            height: note.height + 8
            radius: height / 2
            color: Qt.alpha(Theme.ink, 0.72)
        }
    }

    Plate {
        id: plate
        anchors.fill: parent
        transformOrigin: Item.Left

        ImageComponent { x: 8; y: 6; width: 36; height: 36; source: "sprites/symbols/Knight.svg" }
        Label {
            id: counter
            x: 46
            y: 6
            width: plate.width - x - 8
            alignment: Qt.AlignHCenter
        }
        Label {
            id: larger
            x: 82
            opacity: 0
            size: Theme.fontTitle
            color: Theme.good
        }
    }

    Note { id: more; key: "champion_limit.place_more" }
    Note { id: tooMany; active: false; key: "champion_limit.too_many"; color: Theme.bad }
    Note { id: marked; active: false; key: "champion_limit.marked"; color: Theme.bad }
    Note { id: refused; color: Theme.gold; opacity: 0; y: -92 }

    Director {
        id: inviting
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack { target: counter; property: "color"; keys: [0, Theme.white, 1.6, Theme.white]; resets: true }
            PropertyTrack { target: more; property: "opacity"; keys: [0, 1, 0.8, 0.55, 1.6, 1]; resets: true }
        }
    }
    Director {
        id: complete
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: counter; property: "color"; keys: [0, Theme.good, 0.3, Theme.good]; resets: true }
            PropertyTrack { target: plate; property: "scale"; keys: [0, 1, 0.1, 1.18, 0.25, 1]; resets: true }
        }
    }
    Director {
        id: warning
        endMode: Director.Loop
        asset: Timeline {
            PropertyTrack {
                target: counter; property: "color"; keys: [0, Theme.bad, 0.5, Theme.white, 1, Theme.bad]
                resets: true
            }
            PropertyTrack {
                target: plate; property: "rotation"; keys: [0, 0, 0.07, -4, 0.16, 4, 0.25, -2, 0.32, 0, 1, 0]
                resets: true
            }
        }
    }
    Director {
        id: refusal
        asset: Timeline {
            PropertyTrack { target: plate; property: "scale"; keys: [0, 1, 0.1, 1.3, 0.3, 0.95, 0.42, 1]; resets: true }
        }
    }
    Director {
        id: objection
        asset: Timeline {
            PropertyTrack { target: refused; property: "opacity"; keys: [0, 0, 0.12, 1, 1.7, 1, 2, 0]; resets: true }
            PropertyTrack { target: refused; property: "scale"; keys: [0, 0.6, 0.14, 1.08, 0.24, 1]; resets: true }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/interface/Refused" } }
        }
    }
    Director {
        id: growth
        asset: Timeline {
            PropertyTrack { target: larger; property: "opacity"; keys: [0, 0, 0.15, 1, 1, 1, 1.15, 0]; resets: true }
            PropertyTrack { target: larger; property: "y"; keys: [0, -70, 0.25, -34, 0.9, -34, 1.15, 4]; resets: true }
        }
    }
}
