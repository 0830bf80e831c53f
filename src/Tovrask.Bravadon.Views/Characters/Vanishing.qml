import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Figures"

// While enemies cannot see the champion, it is partly transparent.
ChampionStatusEffectView {
    id: vanishing

    required property Rig rig

    statusEffect: "Stealth"

    Director {
        playsWhenEnabled: true
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { target: vanishing.rig; property: "opacity"; keys: [0, 1, 0.25, 0.4]; resets: true }
        }
    }
}
