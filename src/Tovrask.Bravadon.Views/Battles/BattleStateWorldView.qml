import Tovrask.Bravadon.Views

BattleStateWorldView { // the C++ class
    z: -0.5 // in front of all figures and their bars
    roundDamageWorldView: damage

    RoundDamage { id: damage }
}
