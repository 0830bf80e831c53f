import ".."

Aura { sources: ["sprites/scenery/Ember.svg"] }
