import ".."

Aura { sources: ["sprites/scenery/Snow.svg"]; direction: 90 }
