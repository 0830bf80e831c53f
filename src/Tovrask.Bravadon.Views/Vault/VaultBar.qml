pragma ComponentBehavior: Bound
import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import Tovrask.Timeline
import "../Controls"

VaultCurrencyBarUiView {
    id: view
    button: touch
    overallProgressBar: fill
    fullText: full
    overallProgressBarFillDirector: grow
    height: 56

    Pressable {
        id: touch
        width: view.width
        height: view.height

        ImageComponent {
            x: 20; y: 6; width: touch.width - x; height: 44; border: 20; source: "sprites/navigation/Holder.svg"

            ImageComponent {
                id: fill
                anchors { fill: parent; margins: 6; leftMargin: 24 }
                border: 11
                source: "sprites/shared/BarFill.svg"
                colors: Theme.yellow

                // `fill` always has its full width. The view sets `fillAmount`, which cuts off a part of the picture.
                Repeater {
                    model: view.milestones

                    Rectangle {
                        required property real modelData

                        visible: modelData < 1 && !full.active
                        x: modelData * fill.width - width / 2
                        y: 20
                        width: 2
                        height: 10
                        color: Theme.faint
                    }
                }
            }
        }
        Label {
            id: full; x: vault.size; width: touch.width - x - 10; height: 54; key: "vault.bar_full"
            size: Theme.fontSmall; alignment: Qt.AlignCenter
        }
        Icon { id: vault; y: 1; size: 54; source: "sprites/vault/Vault.svg" }
    }
    Director {
        id: grow
        asset: Timeline { TweenValueTrack { name: "CurrencyCollectTrack"; TweenValueTrackClip { duration: 0.8 } } }
    }
}
