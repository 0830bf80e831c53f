RankedTutorial {
    titleKey: "game_mode.ranked"
    picture: "sprites/ranks/Trophy.svg"
    key: "ranks.tutorial.mode"
}
