import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// While the status effect "Grow" lasts, the champion is larger.
ChampionStatusEffectView {
    id: growth

    required property Rig rig

    statusEffect: "Grow"

    Director {
        playsWhenEnabled: true
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: growth.rig; property: "scale"; keys: [0, 1, 0.25, 1.45, 0.4, 1.35]; adds: true }
        }
    }
}
