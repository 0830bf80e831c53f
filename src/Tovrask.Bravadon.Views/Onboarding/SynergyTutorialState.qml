pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

SynergyTutorialStateUiView {
    id: view

    hasOverlayBackground: true
    pageCount: 3
    nextButton: next
    previousButton: previous
    continueButton: done
    closeButton: popup.closeButton
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "tutorial.synergies.title"
        buttons: [
            Button { id: previous; width: 120; icon: "sprites/symbols/Arrow.svg" },
            Button { id: next; look: Button.Green; key: "tutorial.synergies.next" },
            Button { id: done; look: Button.Yellow; key: "tutorial.synergies.done" }
        ]

        Well {
            width: parent.width
            height: 530

            PointerArea { anchors.fill: parent } // for swipes that turn the pages
            SynergyTutorialPage {
                active: view.currentPage === 0; origins: ["Empire", "Forest"]; classes: ["Knight", "Priest"]
                key: "tutorial.synergies.page_0"
            }
            SynergyTutorialPage {
                active: view.currentPage === 1; origins: ["Empire", "Ice"]; classes: ["Knight", "Knight"]
                shared: "Knight"; key: "tutorial.synergies.page_1"
            }
            SynergyTutorialPage {
                active: view.currentPage === 2
                origins: ["Empire", "Empire", "Empire"]
                classes: ["Ranger", "Knight", "Blademaster"]
                shared: "Empire"
                key: "tutorial.synergies.page_2"
            }
        }
        Row {
            x: (parent.width - width) / 2
            spacing: Theme.gapSmall

            Repeater {
                model: 3

                Rectangle {
                    required property int index

                    width: 20
                    height: 20
                    radius: 10
                    color: index === view.currentPage ? Theme.gold : Theme.ink
                }
            }
        }
    }
}
