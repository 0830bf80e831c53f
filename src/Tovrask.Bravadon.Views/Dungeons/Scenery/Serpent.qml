Swimmer { source: "sprites/dungeon/Serpent.svg" }
