import ".."

Aura { sources: ["sprites/scenery/Wisp.svg"] }
