import "../Controls"

BattleOverBanner {
    key: "draw"
    colors: Theme.blue
    sound: "audio/interface/Intro"
}
