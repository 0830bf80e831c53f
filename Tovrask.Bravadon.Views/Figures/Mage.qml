import Host.Qt
import QtQuick

Figure {
    id: figure

    ImageComponent { x: 22; y: 78; source: "sprites/figures/MageBody.svg"; colors: figure.colors }
    ImageComponent {
        x: 4
        y: -34
        source: "sprites/figures/MageHead.svg"
        colors: figure.colors
        transform: Rotation { origin.x: 56; origin.y: 118; angle: figure.headAngle }
    }
    ImageComponent { x: 14; y: 92; source: "sprites/figures/MageHand.svg"; colors: figure.colors }
    ImageComponent {
        x: 82
        y: 22
        source: "sprites/figures/MageWeapon.svg"
        colors: figure.colors
        transform: Rotation { origin.x: 20; origin.y: 78; angle: figure.weaponAngle }
    }
}
