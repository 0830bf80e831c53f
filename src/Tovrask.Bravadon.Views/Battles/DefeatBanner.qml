import "../Controls"

BattleOverBanner {
    key: "tournament.defeat"
    colors: Theme.grey
    sound: "audio/interface/Defeat"
    tilt: -2.5
}
