MessageBoxContent { picture: "sprites/artifacts/Hourglass.svg" }
