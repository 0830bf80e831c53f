import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

// The fortress of the guilds, seen from outside.
Item {
    ImageComponent { x: -420; y: -20; source: "sprites/guilds/Trees.svg" }
    ImageComponent { x: 250; y: -30; isMirrored: true; source: "sprites/guilds/Trees.svg" }
    Rays { y: -110; size: 900; tint: Theme.glow; opacity: 0.8 }
    ImageComponent { x: -width / 2; y: 110 - height; width: 476; height: 425; source: "sprites/guilds/Fortress.svg" }
}
