LeaderboardRow { hasRank: true }
