import ".."

LeagueMap {
    readonly property var fire: ({main: "#ff8a2e", light: "#ffe04a", dark: "#c83a3c"})
    readonly property var rock: ({main: "#8d7690", light: "#b09ab0", dark: "#5c4868", accent: "#ff9a3a"})

    ground: ({main: "#6a4258", light: "#a86a68", dark: "#3c2038", accent: "#e8622e"})
    drifting: "sprites/scenery/Ember.svg"
    driftDirection: -90
    ambience: "audio/weather/Lava"
    scenery: [
        {source: "sprites/scenery/Spike.svg", x: 153, y: 107, size: 0.56, colors: rock},
        {source: "sprites/scenery/Torch.svg", x: 241, y: 137, size: 0.62},
        {source: "sprites/scenery/Spike.svg", x: 655, y: 155, size: 0.58, colors: rock},
        {source: "sprites/scenery/Torch.svg", x: 235, y: 298, size: 0.58},
        {source: "sprites/scenery/Torch.svg", x: 607, y: 304, size: 0.56},
        {source: "sprites/scenery/Spike.svg", x: 656, y: 313, size: 0.54, colors: rock},
        {source: "sprites/scenery/Spike.svg", x: 195, y: 365, size: 0.6, colors: rock},
        {source: "sprites/scenery/Rock.svg", x: 622, y: 393, size: 0.61, colors: rock},
        {source: "sprites/scenery/Rock.svg", x: 220, y: 420, size: 0.53, colors: rock},
        {source: "sprites/scenery/Rock.svg", x: 626, y: 497, size: 0.53, colors: rock},
        {source: "sprites/scenery/Spike.svg", x: 190, y: 526, size: 0.56, colors: rock},
        {source: "sprites/scenery/Torch.svg", x: 147, y: 558, size: 0.54},
        {source: "sprites/scenery/Spike.svg", x: 640, y: 604, size: 0.6, colors: rock},
        {source: "sprites/scenery/Rock.svg", x: 320, y: 650, size: 0.51, colors: rock},
        {source: "sprites/scenery/Pool.svg", x: 411, y: 794, size: 0.51, colors: fire},
        {source: "sprites/scenery/Spike.svg", x: 189, y: 821, size: 0.57, colors: rock},
        {source: "sprites/scenery/Pool.svg", x: 270, y: 825, size: 0.5, colors: fire},
        {source: "sprites/scenery/Spike.svg", x: 106, y: 859, size: 0.52, colors: rock}
    ]
}
