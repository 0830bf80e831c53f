Swimmer { source: "sprites/dungeon/Whale.svg" }
