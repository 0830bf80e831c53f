import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Guilds"
import "../Rewards"

GuildLegalComplianceStateUiView {
    id: view

    component Rule: GuildRuleUiView {
        ruleText: sentence
        linkButton: link
        width: parent.width
        height: sentence.height

        Paragraph { id: sentence; color: link.active ? Theme.gold : Theme.white; alignment: Qt.AlignHCenter }
        Pressable { id: link; anchors { fill: parent; margins: -Theme.gapSmall } }
    }

    closeButton: close
    continueButton: onward
    leftArrowButton: previous
    rightArrowButton: next
    swipeGestureRecognizerComponent: pages
    crestUiView: crest
    middleIcon: picture
    slideTitle: ribbon.label
    turnTimeline: turn
    anchors.fill: parent

    // Darkens the top and the bottom, so that light seems to fall on the arena's podium, where the picture is.
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0.02; color: Theme.night }
            GradientStop { position: 0.25; color: Qt.alpha(Theme.night, 0.45) }
            GradientStop { position: 0.5; color: Qt.alpha(Theme.night, 0) }
            GradientStop { position: 0.95; color: Theme.night }
        }
    }
    PhoneColumn {
        id: safe

        SwipeGestureRecognizerComponent {
            id: pages
            width: Theme.phoneWidth
            height: safe.height

            Item {
                id: emblem
                x: pages.width / 2
                y: 560 + safe.spare * 0.75

                Glow { size: 600 }
                Icon { id: picture; active: !crest.active; x: -size / 2; y: -size / 2; size: 320 }
                GuildCrest { id: crest; x: -size / 2; y: -size / 2; size: 320 }
            }
            Ribbon {
                id: ribbon; x: (pages.width - width) / 2; y: 110 + safe.spare * 0.45; width: 600; colors: Theme.red
            }
            Section {
                id: rules
                x: Theme.margin
                y: (onward.active ? onward.y : dots.y) - height - Theme.gapLarge
                width: Theme.phonePageWidth
                spacing: view.verticalSpacing

                // A page has at most four paragraphs.
                Rule {}
                Rule {}
                Rule {}
                Rule {}
            }
            Button {
                id: previous; x: Theme.margin; y: emblem.y - height / 2; width: 96; height: 96; look: Button.Blue
                icon: "sprites/symbols/Back.svg"
            }
            Button {
                id: next
                x: pages.width - width - Theme.margin
                y: previous.y
                width: previous.width
                height: previous.height
                look: Button.Green
                icon: previous.icon
                isIconMirrored: true
            }
            PageDots {
                id: dots; x: (pages.width - width) / 2; y: pages.height - 56; pageCount: view.pageCount
                page: view.page
            }
            Button {
                id: onward; x: (pages.width - width) / 2; y: dots.y - height - Theme.gap; width: 400; height: 116
                look: Button.Yellow; key: "guild.enter"
            }
        }
        CloseButton { id: close; x: Theme.phoneWidth - width - Theme.gapTiny; y: Theme.gapTiny }
    }
    Director {
        id: turn
        asset: Timeline {
            PropertyTrack { target: emblem; property: "scale"; keys: [0, 0.4, 0.18, 1.1, 0.3, 1] }
            PropertyTrack { target: rules; property: "opacity"; keys: [0, 0, 0.2, 1] }
        }
    }
}
