import ".."

Aura { sources: ["sprites/scenery/Mote.svg"] }
