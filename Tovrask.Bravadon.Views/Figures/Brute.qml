import Host.Qt
import QtQuick

Figure {
    id: figure

    ImageComponent {
        x: 78
        y: 10
        source: "sprites/figures/BruteWeapon.svg"
        colors: figure.colors
        transform: Rotation { origin.x: 24; origin.y: 92; angle: figure.weaponAngle }
    }
    ImageComponent { x: 10; y: 62; source: "sprites/figures/BruteBody.svg"; colors: figure.colors }
    ImageComponent {
        x: 14
        y: 14
        source: "sprites/figures/BruteHead.svg"
        colors: figure.colors
        transform: Rotation { origin.x: 46; origin.y: 70; angle: figure.headAngle }
    }
    ImageComponent { x: 0; y: 84; source: "sprites/figures/BruteHand.svg"; colors: figure.colors }
}
