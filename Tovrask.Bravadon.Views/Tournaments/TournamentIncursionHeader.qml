// Of a single battle, which can only be fought or given up.
TournamentHeader { hasStandings: false }
