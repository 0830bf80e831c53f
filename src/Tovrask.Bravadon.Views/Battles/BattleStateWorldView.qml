import Tovrask.Bravadon.Views

BattleStateWorldView {
    z: -0.5 // in front of all figures and their bars
    roundDamageWorldView: damage

    RoundDamage { id: damage }
}
