import QtQuick
import Host.Qt
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views

DungeonBlockCellUiView {
    id: block

    readonly property real middle: 650 // half of the height of a block, DungeonMapData::BlockHeight

    nodePrefab: DungeonNode {}
    pathPrefab: DungeonPathUiView {
        loopPathDirector: walk
        sequenceListComponent: hops

        TimelineSequenceListComponent { id: hops }
        Director {
            id: walk
            endMode: Director.Loop
            asset: Timeline {
                duration: 1.6
                SequenceListTrack {
                    target: hops; useDynamicDelay: true
                    SequenceListClip { duration: 1.2; holdsAfter: true }
                }
            }
        }
    }
    pathPointUiViewPrefab: DungeonPathPointUiView {
        rockImage: rock
        passedSprite: "sprites/dungeon/PassedStone.svg"
        loopDirector: hop

        ImageComponent { id: rock; anchors.centerIn: parent; width: 52; height: 42 }
        Director {
            id: hop
            asset: Timeline {
                PropertyTrack { target: rock; property: "scale"; keys: [0, 1, 0.2, 1.3, 0.5, 1]; resets: true }
            }
        }
    }
    contentParent: islands
    decorationParent: decorations
    pathParent: paths
    unlockBlockDirector: unlock
    lockBlockDirector: lock
    nodeTappedAudio: "audio/dungeon/Splash"

    // The parent begins in the middle of the map and has no width, so x = 0 is the middle.
    SceneObject { id: decorations; y: block.middle }
    SceneObject { id: paths; y: block.middle }
    SceneObject { id: islands; y: block.middle }

    CloudBanks { cloudiness: block.cloudiness }

    Director {
        id: unlock
        asset: Timeline {
            PropertyTrack { target: block; property: "cloudiness"; keys: [0, 1, 1, 0] }
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/battle/ArenaOpens" } }
        }
    }
    Director {
        id: lock
        asset: Timeline { PropertyTrack { target: block; property: "cloudiness"; keys: [0, 0, 0.9, 1] } }
    }
}
