import "../Controls"

// For what opens a whole new part of the game: it shines from afar.
LeagueMilestone {
    Rays { y: -44; z: -1; size: 200; opacity: 0.6; secondsPerTurn: 24 }
}
