import Tovrask.Bravadon.Views

BattleStateWorldView {
    roundDamageWorldView: damage

    RoundDamageWorldView { id: damage }
}
