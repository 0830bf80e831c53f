RankedTutorial {
    titleKey: "ranks.leaderboard"
    picture: "sprites/ranks/Mythic.svg"
    key: "ranks.tutorial.leaderboard"
}
