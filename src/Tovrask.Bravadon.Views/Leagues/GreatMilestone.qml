import "../Controls"

// A milestone with rays, for rewards that open a new part of the game.
LeagueMilestone {
    Rays { y: -44; z: -1; size: 200; opacity: 0.6; secondsPerTurn: 24 }
}
