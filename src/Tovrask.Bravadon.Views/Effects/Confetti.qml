import Host.Qt

// Confetti that bursts from this point as soon as it is shown. It flies upwards, unless `direction` is set.
Particles {
    sources: [
        "sprites/effects/ConfettiRed.svg", "sprites/effects/ConfettiGold.svg",
        "sprites/effects/ConfettiGreen.svg", "sprites/effects/ConfettiBlue.svg"
    ]
    playsWhenEnabled: true
    burst: 40
    speed: 1000
    spread: 50
    drag: 0.8
    gravity: 600
    lifetime: 3
    variation: 0.4
    size: 18
    spin: 360
    opacities: [0, 1, 0.8, 1, 1, 0]
}
