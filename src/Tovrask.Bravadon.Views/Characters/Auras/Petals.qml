import ".."

Aura { sources: ["sprites/scenery/Petal.svg"]; direction: 90 }
