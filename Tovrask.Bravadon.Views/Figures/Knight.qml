import Host.Qt
import QtQuick

Figure {
    id: figure

    ImageComponent { x: 24; y: 78; source: "sprites/figures/KnightBody.svg"; colors: figure.colors }
    ImageComponent {
        x: 16
        y: 2
        source: "sprites/figures/KnightHead.svg"
        colors: figure.colors
        transform: Rotation { origin.x: 44; origin.y: 82; angle: figure.headAngle }
    }
    ImageComponent { x: 2; y: 74; source: "sprites/figures/KnightShield.svg"; colors: figure.colors }
    ImageComponent {
        x: 78
        y: 28
        source: "sprites/figures/KnightWeapon.svg"
        colors: figure.colors
        transform: Rotation { origin.x: 22; origin.y: 74; angle: figure.weaponAngle }
    }
}
