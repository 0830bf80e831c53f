import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// A picture that pulses while the champion has a certain status effect.
ChampionStatusEffectView {
    id: status

    required property string source
    property alias colors: picture.colors

    ImageComponent {
        id: picture
        x: -width / 2
        y: -height
        transformOrigin: Item.Bottom
        source: status.source
    }
    Director {
        playsWhenEnabled: true
        endMode: Director.Loop
        asset: Timeline { PropertyTrack { target: picture; property: "scale"; keys: [0, 0.94, 0.35, 1.06, 0.7, 0.94] } }
    }
}
