import Host.Qt
import QtQuick
import "../Controls"

// The fortress of the guilds, seen from outside. Its position is on the horizon.
Item {
    ImageComponent { x: -420; y: -20; source: "sprites/guilds/Trees.svg" }
    ImageComponent { x: 250; y: -30; isMirrored: true; source: "sprites/guilds/Trees.svg" }
    Rays { y: -110; size: 900; tint: Theme.glow; opacity: 0.8 }
    ImageComponent { x: -width / 2; y: 110 - height; width: 476; height: 425; source: "sprites/guilds/Fortress.svg" }
}
