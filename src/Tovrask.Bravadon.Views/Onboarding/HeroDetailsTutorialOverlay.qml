import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"

HeroDetailsTutorialOverlayUiView {
    freeHeroCards: cards
    heroMoreUnitsScreen: moreUnits
    background: night
    pages: safe
    overlayMesh: dark
    tapToContinueTimeline: invite
    anchors.fill: parent

    SceneObject { // darkens the details while a page is shown
        id: night
        anchors.fill: parent

        Rectangle { anchors.fill: parent; color: Theme.scrim }
    }
    // Darkens everything except the part that the lesson explains.
    TutorialOverlayMeshComponent { id: dark; active: false; anchors.fill: parent; color: Theme.scrim }
    SafeArea {
        id: safe

        Rays { x: safe.width / 2; y: safe.height / 2 }
        FreeHeroDuplicate { id: cards; anchors.centerIn: parent; scale: 1.3 }
        Label {
            id: moreUnits; active: false; anchors.centerIn: parent; width: Theme.phonePageWidth
            key: "unlockable.army_size"; size: Theme.fontTitle; alignment: Qt.AlignHCenter
        }
        TapToContinue { id: hint; x: (safe.width - width) / 2; y: safe.height - 200 }
    }
    Director {
        id: invite
        asset: Timeline { PropertyTrack { target: hint; property: "opacity"; keys: [0.8, 0, 1, 1] } }
    }
}
