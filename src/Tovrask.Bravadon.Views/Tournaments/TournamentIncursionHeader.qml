// Of tournaments without standings, such as single battles.
TournamentHeader { hasStandings: false }
