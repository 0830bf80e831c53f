import Tovrask.Bravadon.Views
import "../Controls"

// Shows where an assassin will jump.
BezierLineComponent {
    active: false
    sources: ["sprites/synergies/Line.svg"]
    color: Theme.gold
    thickness: 30
    segmentsAmount: 18
    bezierLineProfile: [[0, 0, 4], [0.5, 1, 0], [1, 0, -4]] // a parabola
    heightMultiplier: 1.8
    heightShift: 0.4
}
