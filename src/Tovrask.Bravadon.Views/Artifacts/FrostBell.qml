import QtQuick

Curse { source: "sprites/artifacts/FrostBell.svg"; colors: ({main: "#4fa8e0", light: "#dff4ff"}) }
