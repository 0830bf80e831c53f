import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// As long as enemies lose sight of it, it can be seen through.
ChampionStatusEffectView {
    id: vanishing

    required property Rig rig

    statusEffect: "Stealth"

    Director {
        playsWhenEnabled: true
        endMode: Director.Hold
        asset: Timeline { PropertyTrack { target: vanishing.rig; property: "opacity"; keys: [0, 1, 0.25, 0.4]; resets: true } }
    }
}
