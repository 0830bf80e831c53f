import QtQuick

Curse { source: "sprites/artifacts/EmberHorn.svg"; colors: ({main: "#ff5a2a", light: "#ffe27a"}) }
