// The header for tournaments without standings, such as single battles.
TournamentHeader { hasStandings: false }
