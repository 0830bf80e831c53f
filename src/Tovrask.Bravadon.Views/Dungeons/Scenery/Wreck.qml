Swimmer { source: "sprites/dungeon/Wreck.svg"; lift: 3 }
