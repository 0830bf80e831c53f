import Host.Qt
import QtQuick
import Tovrask.ProfilerStats
import "../Controls"

ProfilerStatsOverlay { // the C++ class
    component Line: ProfilerStat {
        property alias caption: name.text

        width: 330
        height: 34
        valueLabel: value
        minLabelValue: least
        maxLabelValue: most
        minMaxGroup: extremes
        defaultColor: Theme.white

        Label { id: name; width: 90; size: Theme.fontSmall; color: Theme.soft }
        Label { id: value; x: name.width + 4; width: 76; size: Theme.fontSmall }
        SceneObject {
            id: extremes
            x: value.x + value.width + 6

            Label { id: least; width: 72; size: Theme.fontSmall }
            Label { id: most; x: least.width + 6; width: 72; size: Theme.fontSmall }
        }
    }

    x: 8
    y: 500 // below DebugFps
    width: lines.width + 2 * lines.x
    height: lines.height + 2 * lines.y

    Well { anchors.fill: parent; opacity: 0.8 }
    Column {
        id: lines
        x: Theme.gapSmall
        y: Theme.gapSmall

        Line {
            caption: "Frames/s"
            statName: "Main Thread"
            averagePerFrameCount: 30
            showMinMaxValues: true
            valueDenominator: 1000000 // from nanoseconds to milliseconds
            valueNominator: 1000 // The line shows 1000 ms divided by the time of a frame.
            limitationStyles: [
                ProfilerStatStyle { color: Theme.bad; min: 0; max: 30 },
                ProfilerStatStyle { color: Theme.gold; min: 30; max: 55 },
                ProfilerStatStyle { color: Theme.good; min: 55; max: 1000 }
            ]
        }
        Line {
            caption: "Frame ms"
            statName: "Main Thread"
            averagePerFrameCount: 30
            showMinMaxValues: true
            valueDenominator: 1000000 // from nanoseconds to milliseconds
        }
        Line {
            caption: "Memory MB"
            category: ProfilerStat.Memory
            statName: "System Used Memory"
            averagePerFrameCount: 60
            valueDenominator: 1048576 // from bytes to megabytes
        }
    }
}
