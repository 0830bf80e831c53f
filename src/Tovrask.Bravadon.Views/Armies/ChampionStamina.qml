import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views

// Shows a full bolt for each battle that a champion can still fight.
ChampionStaminaUiView {
    id: view
    depleteTimeline: deplete
    // A new model creates new bolts. This binding reads the model, so that it then finds the new bolt.
    lastStaminaUnit: current > 0 && pips.model ? pips.itemAt(current - 1) : null
    width: row.width
    height: 26

    Row {
        id: row
        spacing: -5

        Repeater {
            id: pips
            // the opacity of each full bolt, which is lower for stamina that is about to be gained; 0 for an empty bolt
            model: {
                const fullness = [];
                for (let i = 0; i < Math.max(view.maximum, view.current + view.potential); ++i)
                    fullness.push(i < view.current ? 1 : i < view.current + view.potential ? 0.6 : 0);
                return fullness;
            }

            ImageComponent {
                required property real modelData

                width: 26
                height: 26
                opacity: modelData || 1
                source: modelData ? "sprites/cards/StaminaFull.svg" : "sprites/cards/StaminaEmpty.svg"
            }
        }
    }
    Director {
        id: deplete
        endMode: Director.Hold
        asset: Timeline {
            PropertyTrack { name: "lastStaminaUnit"; property: "scale"; keys: [0, 1, 0.12, 1.5, 0.35, 0]; resets: true }
        }
    }
}
