pragma Singleton
import Host.Qt
import QtQuick

// The colours and measures of all screens. docs/kit.md explains how to use them.
QtObject {
    // ---- Colours ----

    readonly property color ink: "#33164f" // outlines, and shades over the world
    readonly property color night: "#1c0f3c" // the shade that dims a screen
    readonly property color scrim: "#c4140b2c" // behind a popup
    readonly property color ground: "#1b1b66" // the backdrop near the bottom of a page
    readonly property color clear: "transparent"
    readonly property color white: "#ffffff"
    readonly property color soft: "#e6dcff" // explanations
    readonly property color faint: "#b09cec" // captions and small print
    readonly property color gold: "#ffd24a" // headings and precious things
    readonly property color glow: "#fff3b0" // shining things
    readonly property color good: "#8df06a"
    readonly property color bad: "#ff7a5e"
    readonly property color rays: "#7fc4ff"

    // ---- Tones: the three colours of a drawing ----

    readonly property var purple: ({main: "#855ce0", light: "#c0a4ff", dark: "#5335a8"})
    readonly property var yellow: ({main: "#ffc52e", light: "#fff3b0", dark: "#dd821c"})
    readonly property var green: ({main: "#45c04e", light: "#b6f58a", dark: "#238548"})
    readonly property var red: ({main: "#f0503c", light: "#ffa678", dark: "#b62f40"})
    readonly property var blue: ({main: "#339cf5", light: "#b0e6ff", dark: "#2560c8"})
    readonly property var grey: ({main: "#8d86a0", light: "#c4bed4", dark: "#5c5574"})
    readonly property var wood: ({main: "#d89a5f", light: "#f2c085", dark: "#a86a3e"})

    readonly property var backdrop: ({main: "#2c3aa6", light: "#3a66dc", dark: "#1f1c6c"})
    // a landscape in front of a backdrop
    readonly property var dusk: ({main: "#26308f", light: "#3d55c4", dark: "#1a1c62", accent: "#2b3fae"})
    readonly property var panel: ({main: "#5a3fae", light: "#9a7df0", dark: "#3a2580"})
    readonly property var plate: ({main: "#6c4fc4", light: "#a58af2", dark: "#47308f"}) // a row of a list
    readonly property var well: ({main: "#35226f", light: "#7a5ed2", dark: "#271656"})
    readonly property var looks: [purple, green, yellow, red, blue, grey] // the tone for each `look` of a button
    readonly property var player: green
    readonly property var enemy: red

    // Returns the tone for a color from the content, such as the color of an origin.
    function toneOf(main: color): var {
        return {main: main, light: Qt.lighter(main, 1.35), dark: Qt.darker(main, 1.6)}
    }

    // Returns a darker tone, for the background of bars and small texts.
    function deepened(tone: var): var {
        return {main: Qt.darker(tone.dark, 1.05), light: tone.main, dark: Qt.darker(tone.dark, 1.45)}
    }

    // ---- Pictures ----

    // Any screen may show a reward or a character, and its picture is chosen while the game runs. So the bundles of
    // these folders are always open.
    readonly property var pictureFolders: [
        "sprites/cards/", "sprites/characters/", "sprites/chests/", "sprites/currencies/", "sprites/portraits/",
        "sprites/ranks/", "sprites/rarities/", "sprites/symbols/"
    ]

    // ---- Sizes of texts ----

    readonly property int fontSmall: 25 // the smallest size to use, because labels may shrink it further
    readonly property int fontBody: 28
    readonly property int fontLarge: 36
    readonly property int fontTitle: 48
    readonly property int fontHuge: 72

    // ---- Gaps and measures ----

    readonly property int gapTiny: 6
    readonly property int gapSmall: 12
    readonly property int gap: 20
    readonly property int gapLarge: 32
    readonly property int margin: 24 // to the edge of the safe area
    readonly property int phoneWidth: 720
    readonly property int phonePageWidth: phoneWidth - 2 * margin
    // On a tablet, the column is wider.
    readonly property int columnWidth: phoneWidth + Math.min(140, (StageSize.width - phoneWidth) * 0.6)
    readonly property int pageWidth: columnWidth - 2 * margin // the width of a page's content
    readonly property int buttonHeight: 96
    readonly property int smallButtonHeight: 72
    // The visible lower edge of raised parts. Place a text above this edge, so that it looks centred.
    readonly property int panelEdge: 10 // of panels and buttons
    readonly property int plateEdge: 6

    // ---- Bars in front of a screen ----

    // These heights are measured from the upper or the lower edge of the safe area.
    readonly property int currencyBarHeight: 76
    readonly property int tabsBottom: 164 // The tabs are below the currency bar.
    readonly property int subTabsBottom: 232 // the lower edge of the second row of tabs
    readonly property int bottomBarHeight: 124
    readonly property int bottomBarRoom: 140 // includes the button in the middle, which is higher than the bar
}
