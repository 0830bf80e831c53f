import Host.Qt
import QtQuick

// A picture of a camp at night. It fills the bottom of a page, behind a list that may be short.
Item {
    id: camp

    component Thing: ImageComponent { overlay: Qt.alpha(Theme.ground, 0.4) } // darkened by the night

    anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
    height: 330

    ImageComponent {
        y: 90
        width: camp.width
        height: camp.height - y
        source: "sprites/events/Hills.svg"
        colors: Theme.dusk
    }
    Thing { x: camp.width * 0.04; y: 30; scale: 0.8; source: "sprites/scenery/Pine.svg"; colors: Theme.green }
    Thing { x: camp.width * 0.15; y: 46; source: "sprites/scenery/Pine.svg"; colors: Theme.green }
    Thing { x: camp.width * 0.84; y: 36; source: "sprites/scenery/Pine.svg"; colors: Theme.green }
    Thing { x: camp.width * 0.74; y: 34; scale: 0.7; source: "sprites/scenery/Pine.svg"; colors: Theme.green }
    Thing { x: camp.width / 2 - 170; y: 74; source: "sprites/scenery/Tent.svg"; colors: Theme.red }
    ImageComponent {
        x: torch.x + (torch.width - width) / 2
        y: 20
        width: 320
        height: 320
        maxPixels: 192
        source: "sprites/scenery/Glow.svg"
    }
    Thing { x: camp.width / 2 + 120; y: 190; source: "sprites/scenery/Rock.svg"; colors: Theme.grey }
    ImageComponent { id: torch; x: camp.width / 2 + 68; y: 140; source: "sprites/scenery/Torch.svg" }
}
