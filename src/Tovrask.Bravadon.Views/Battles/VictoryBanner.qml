import "../Controls"

BattleOverBanner {
    key: "tournament.victory"
    colors: Theme.red
    sound: "audio/interface/Victory"
    isCrowned: true
}
