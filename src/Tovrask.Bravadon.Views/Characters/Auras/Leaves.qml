import ".."

Aura { sources: ["sprites/scenery/Leaf.svg"]; direction: 90 }
