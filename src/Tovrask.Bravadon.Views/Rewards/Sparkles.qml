import Host.Qt

Particles {
    sources: ["sprites/rewards/Sparkle.svg"]
    isOrnament: true
    lifetime: 0.9
    variation: 0.5
    size: 30
    spin: 120
    sizes: [0, 0.3, 0.2, 1, 1, 0]
}
