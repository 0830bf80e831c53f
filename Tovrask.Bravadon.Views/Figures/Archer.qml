import Host.Qt
import QtQuick

Figure {
    id: figure

    ImageComponent { x: 28; y: 78; source: "sprites/figures/ArcherBody.svg"; colors: figure.colors }
    ImageComponent {
        x: 10
        y: 0
        source: "sprites/figures/ArcherHead.svg"
        colors: figure.colors
        transform: Rotation { origin.x: 50; origin.y: 84; angle: figure.headAngle }
    }
    ImageComponent { x: 16; y: 88; source: "sprites/figures/ArcherHand.svg"; colors: figure.colors }
    ImageComponent {
        x: 74
        y: 50
        source: "sprites/figures/ArcherWeapon.svg"
        colors: figure.colors
        transform: Rotation { origin.x: 34; origin.y: 47; angle: figure.weaponAngle }
    }
}
