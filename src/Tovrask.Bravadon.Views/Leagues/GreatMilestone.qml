import "../Controls"

// A milestone with rays, for rewards that open a new part of the game.
LeagueMilestone {
    id: milestone

    Rays { y: milestone.pictureY; z: -1; size: 200; opacity: 0.6 }
}
