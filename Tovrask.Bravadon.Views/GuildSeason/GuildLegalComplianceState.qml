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

    Rectangle { anchors.fill: parent; opacity: 0.55; color: Theme.scrim }
    Shade { height: 300 }
    SafeColumn {
        id: safe

        SwipeGestureRecognizerComponent {
            id: pages
            width: Theme.columnWidth
            height: safe.height

            Item {
                id: emblem
                x: pages.width / 2
                y: pages.height / 2 - 190

                Glow { x: -size / 2; y: -size / 2; size: 520 }
                Icon { id: picture; active: !crest.active; x: -size / 2; y: -size / 2; size: 280 }
                GuildCrest { id: crest; x: -size / 2; y: -size / 2; size: 280 }
            }
            Ribbon { id: ribbon; x: (pages.width - width) / 2; y: emblem.y - 350; width: 600; colors: Theme.red }
            Section {
                id: rules
                x: Theme.margin
                y: emblem.y + 200
                width: Theme.pageWidth
                spacing: view.verticalSpacing

                Rule {}
                Rule {}
                Rule {}
                Rule {}
            }
            Button { id: previous; x: Theme.margin; y: emblem.y - 48; width: 96; height: 96; look: Button.Blue; icon: "sprites/symbols/Back.svg" }
            Button {
                id: next
                x: pages.width - width - Theme.margin
                y: previous.y
                width: 96
                height: 96
                look: Button.Green

                Icon { x: 21; y: 16; size: 54; isMirrored: true; source: "sprites/symbols/Back.svg" }
            }
            PageDots { x: (pages.width - width) / 2; y: rules.y - 34; pageCount: view.pageCount; page: view.page }
            Button { id: onward; x: (pages.width - width) / 2; y: rules.y + rules.height + Theme.gapLarge; width: 400; height: 116; look: Button.Yellow; key: "guild.enter" }
        }
        CloseButton { id: close; x: Theme.columnWidth - width - Theme.gapTiny; y: Theme.gapTiny }
    }
    Director {
        id: turn
        asset: Timeline {
            PropertyTrack { target: emblem; property: "scale"; keys: [0, 0.4, 0.18, 1.1, 0.3, 1] }
            PropertyTrack { target: rules; property: "opacity"; keys: [0, 0, 0.2, 1] }
        }
    }
}
