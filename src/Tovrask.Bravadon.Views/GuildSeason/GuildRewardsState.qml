import Host.Qt
import QtQuick
import Tovrask.Bravadon.Timeline
import Tovrask.Bravadon.Views
import "../Controls"
import "../Guilds"
import "../Rewards"

GuildRewardsStateUiView {
    id: view

    // for mythic, silver and other rewards
    readonly property color light: [Theme.red.light, Theme.soft, Theme.gold][backgroundEffect]

    finalStandingsButton: standings
    claimButton: claim
    crestUiView: crest
    rewardList: prizes
    titleText: ribbon.label
    standingText: place
    scoreText: score
    seasonalPanel: ornaments
    rankedHeader: header
    rankedFooter: footer
    anchors.fill: parent

    PrizeBackdrop {}
    // At the end of a season, the background has the colour of the guild's rank.
    Rectangle {
        anchors.fill: parent
        gradient: Gradient {
            GradientStop { position: 0; color: Qt.alpha(view.rankColor, 0.8 * view.rankColor.a) }
            GradientStop { position: 1; color: Qt.alpha(view.rankColor, 0) }
        }
    }
    PhoneColumn {
        id: safe

        Item {
            x: Theme.phoneWidth / 2
            y: safe.spare * 0.45

            Item {
                id: prize
                y: 790

                Rays { size: 760; tint: view.light; opacity: 0.7 }
                Glow { size: 460; light: view.light }
                RewardList { id: prizes; x: -width / 2; y: -size / 2; size: view.numberOfRewards > 1 ? 160 : 280 }
            }
            Ribbon { id: ribbon; x: -width / 2; y: 50; width: 660; colors: Theme.red }
            Item {
                id: result
                y: 400

                Panel { x: -width / 2; y: -130; width: 600; height: 270 }
                GuildCrest { id: crest; x: -270; y: -100; size: 200 }
                Label {
                    id: place; x: -40; y: -104; width: 300; height: 110; size: Theme.fontHuge
                    alignment: Qt.AlignCenter
                }
                Well { id: well; x: -10; y: 18; width: 260; height: 72 }
                Icon { id: crown; x: -36; y: 12; size: 80; source: "sprites/battle/Crown.svg" }
                Label {
                    id: score; x: crown.x + crown.size + Theme.gapTiny; y: well.y
                    width: well.x + well.width - x - 16; height: 70; size: Theme.fontTitle; color: Theme.gold
                    alignment: Qt.AlignCenter
                }
                SceneObject {
                    id: ornaments

                    ImageComponent { id: header; x: -width / 2; y: -178; width: 240; height: 72 }
                    ImageComponent { id: footer; x: -width / 2; y: 108; width: 240; height: 72 }
                }
            }
            Button {
                id: claim; x: -width / 2; y: 1010; width: 400; height: 116; look: Button.Yellow
                key: "guild_arena.claim"
            }
            Button {
                id: standings; x: -width / 2; y: claim.y + claim.height + Theme.gap; width: 360; height: 80
                look: Button.Blue; size: Theme.fontBody; key: "guild_arena.final_standings"
            }
        }
    }
    Director {
        playsWhenEnabled: true
        asset: Timeline {
            PlayAudioEventTrack { PlayAudioEventClip { eventData: "audio/ranks/RankUp" } }
            PropertyTrack { target: ribbon; property: "scale"; keys: [0, 0, 0.2, 1.1, 0.32, 1] }
            PropertyTrack { target: result; property: "scale"; keys: [0, 0, 0.15, 0, 0.4, 1.08, 0.52, 1] }
            PropertyTrack { target: prize; property: "scale"; keys: [0, 0, 0.5, 0, 0.75, 1.2, 0.9, 1] }
        }
    }
}
