import Host.Qt
import QtQuick
import Tovrask.ProfilerStats
import "../Controls"

ProfilerStatsOverlay {
    id: overlay

    component Line: ProfilerStat {
        id: line

        property alias caption: name.text

        width: 330
        height: 34
        valueLabel: value
        minLabelValue: least
        maxLabelValue: most
        minMaxGroup: extremes
        defaultColor: Theme.white

        Label { id: name; width: 90; size: Theme.fontSmall; color: Theme.soft }
        Label { id: value; x: 94; width: 76; size: Theme.fontSmall }
        SceneObject {
            id: extremes
            x: 176

            Label { id: least; width: 72; size: Theme.fontSmall }
            Label { id: most; x: 78; width: 72; size: Theme.fontSmall }
        }
    }

    x: 8
    y: 500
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
            valueDenominator: 1000000
            valueNominator: 1000
            limitationStyles: [
                ProfilerStatStyle { color: Theme.bad; min: 0; max: 30 },
                ProfilerStatStyle { color: Theme.gold; min: 30; max: 55 },
                ProfilerStatStyle { color: Theme.good; min: 55; max: 1000 }
            ]
        }
        Line {
            caption: "Frame ms"; statName: "Main Thread"; averagePerFrameCount: 30; showMinMaxValues: true
            valueDenominator: 1000000
        }
        Line {
            caption: "Memory MB"; category: ProfilerStat.Memory; statName: "System Used Memory"
            averagePerFrameCount: 60; valueDenominator: 1048576
        }
    }
}
