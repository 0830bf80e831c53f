import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// A house that is not open yet.
ComingSoonUiView {
    id: site

    property alias source: house.source
    property alias key: house.key

    button: house
    director: answer
    width: house.width
    height: house.height

    Building {
        id: house
        colors: Theme.grey
        picture.tint: Theme.soft

        Icon { x: house.sign.x - 20; y: house.sign.y; size: 44; source: "sprites/symbols/Lock.svg" }
    }
    Label {
        id: soon; x: (site.width - width) / 2; width: 240; opacity: 0; key: "guild.coming_soon"; color: Theme.gold
        alignment: Qt.AlignHCenter
    }
    Director {
        id: answer
        asset: Timeline {
            PropertyTrack { target: soon; property: "opacity"; keys: [0, 0, 0.1, 1, 1.1, 1, 1.4, 0] }
            PropertyTrack { target: soon; property: "y"; keys: [0, site.height - 90, 1.4, site.height - 140] }
        }
    }
}
