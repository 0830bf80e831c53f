import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

BattlePassProgressBarButtonUiView {
    id: view

    readonly property real indent: height * 1.05 // where the texts beside the ticket begin

    battlePassButton: button
    questProgressBarUiView: bar
    premiumLook: premium
    claimLook: claim

    active: false
    width: 380
    height: 96

    Pressable {
        id: button
        anchors.fill: parent

        Plate {
            anchors.fill: parent
            colors: claim.active ? Theme.green : premium.active ? Theme.deepened(Theme.yellow) : Theme.panel
        }
        SceneObject { id: premium; active: false } // only a state: active if the player has the premium pass
        Icon {
            id: ticket
            x: 4; y: -4; size: view.height
            source: "sprites/battlePass/Ticket.svg"; colors: premium.active ? Theme.yellow : Theme.blue
        }
        Label {
            x: view.indent
            y: view.height * 0.05
            width: view.width - x - Theme.gap
            height: view.height * 0.34
            alignment: Qt.AlignCenter
            key: "battle_pass.title"
            size: view.height * 0.24
            color: Theme.glow
        }
        BattlePointsBar {
            id: bar
            x: view.indent; y: view.height * 0.62 - height / 2
            width: view.width - x - Theme.gapSmall; height: view.height * 0.2 + 32
        }
        // Shown instead of the bar while there are rewards to claim.
        SceneObject {
            id: claim
            active: false
            anchors.fill: parent

            Label {
                id: call
                x: bar.x; y: bar.y - 2; width: bar.width; height: bar.height
                key: "battle_pass.claim_rewards"; size: view.height * 0.32; alignment: Qt.AlignCenter
            }
            Sparkles {
                x: view.width / 2; y: view.height / 2; area: Qt.size(view.width, view.height)
                playsWhenEnabled: true; rate: 4; speed: 10; size: 26
            }
            Badge { label.text: "!" }
            Ornament {
                asset: Timeline {
                    PropertyTrack {
                        target: ticket; property: "rotation"; resets: true
                        keys: [0, 0, 0.1, -10, 0.24, 9, 0.38, -4, 0.5, 0, 1.8, 0]
                    }
                    PropertyTrack { target: call; property: "scale"; keys: [0, 0.92, 0.2, 1, 0.9, 0.92] }
                }
            }
        }
    }
}
