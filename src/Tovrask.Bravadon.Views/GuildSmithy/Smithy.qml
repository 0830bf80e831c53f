import Host.Qt
import QtQuick
import "../Controls"

// The inside of the blacksmith's house: dark, with a glow from the fire and embers that rise from it.
Item {
    id: smithy

    anchors.fill: parent

    Backdrop { colors: Theme.deepened(Theme.deepened(Theme.wood)) }
    // the glow of a fire at the lower edge of the screen
    ImageComponent {
        x: -200; y: smithy.height - 460; width: smithy.width + 400; height: 900; maxPixels: 192; opacity: 0.7
        source: "sprites/rewards/Glow.svg"; colors: Theme.toneOf(Theme.yellow.dark)
    }
    ImageComponent {
        x: (smithy.width - width) / 2; y: smithy.height - height; opacity: 0.85; source: "sprites/guilds/Forge.svg"
    }
    Particles {
        x: smithy.width / 2
        y: smithy.height + 20
        area: Qt.size(smithy.width, 20)
        playsWhenEnabled: true
        isOrnament: true
        sources: ["sprites/scenery/Ember.svg"]
        rate: 5
        speed: 170
        spread: 30
        lifetime: 5
        variation: 0.4
        size: 22
        opacities: [0, 0, 0.1, 1, 1, 0]
    }
}
