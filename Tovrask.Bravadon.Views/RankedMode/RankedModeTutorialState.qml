RankedTutorial {
    titleKey: "game_mode.ranked"
    picture: "sprites/ranks/Trophy.svg"
    key: "tournament.ranked.description"
}
