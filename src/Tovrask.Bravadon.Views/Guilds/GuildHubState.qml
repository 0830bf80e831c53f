import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"
import "../Rewards"
import "../Social"

GuildHubStateUiView {
    chatButton: tavern
    arenaButton: arena
    eventButton: board
    hallOfFameButton: temple
    guildInfoButton: guild
    tooltipButton: info
    guildInfoPanelUiView: panel
    socialEntryPoint: friends
    guildInfoNotification: requests
    guildChatNotification: unread
    guildInfoWobbleDirector: wobble
    anchors.fill: parent

    Valley { horizon: safe.y + village.y + 190 }
    PhoneColumn {
        id: safe

        Item {
            id: village

            readonly property real step: safe.spare * 0.16 // extra height that moves the rows of buildings apart

            y: 250 + safe.spare * 0.3

            ImageComponent {
                y: 240; width: Theme.phoneWidth; height: safe.height - village.y - y
                source: "sprites/guilds/Paths.svg"
            }
            ComingSoon { x: 220; source: "sprites/guilds/Fortress.svg"; key: "guild.fortress" }
            ComingSoon {
                id: smithy; x: 20; y: 196 + village.step / 2; source: "sprites/guilds/Smithy.svg"
                key: "guild.blacksmith"
            }
            Building {
                id: temple; x: 500; y: smithy.y; source: "sprites/guilds/Temple.svg"; key: "hall_of_fame.title"
            }
            ImageComponent { x: -10; y: 450 + village.step; source: "sprites/guilds/Trees.svg" }
            ImageComponent { x: 580; y: 460 + village.step; isMirrored: true; source: "sprites/guilds/Trees.svg" }
            Glow { x: 140; y: arena.y - 60; size: 440; opacity: 0.5 }
            Building {
                id: arena
                x: 170
                y: 366 + village.step * 1.5
                source: "sprites/guilds/Arena.svg"
                key: "guild.arena"
                colors: Theme.yellow
                sign { width: 270; height: 68; label.size: Theme.fontLarge }

                Icon { id: swords; x: (arena.width - size) / 2; size: 104; source: "sprites/symbols/Battle.svg" }
            }
            Building {
                id: tavern
                x: 24
                y: 646 + village.step * 3
                source: "sprites/guilds/Tavern.svg"
                key: "guild.chat"
                colors: Theme.blue

                Badge { id: unread; active: false; x: tavern.sign.x + tavern.sign.width - 24; y: tavern.sign.y - 16 }
            }
            Building {
                id: board; x: 480; y: tavern.y; source: "sprites/guilds/Board.svg"
                key: "guilds_season.guild_leaderboard"; colors: Theme.blue
            }
        }
        Pressable {
            id: guild
            x: Theme.margin
            y: Theme.currencyBarHeight + Theme.gap
            width: 560
            height: 124

            Plate { anchors.fill: parent }
            GuildInfoPanel { id: panel; width: guild.width - 40; height: guild.height } // leaves room for the arrow
            Icon { x: guild.width - 58; y: 38; size: 44; isMirrored: true; source: "sprites/symbols/Back.svg" }
            Badge { id: requests; active: false }
        }
        InfoButton { id: info; x: guild.x; y: guild.y + guild.height + Theme.gapSmall }
        SocialEntry { id: friends; x: Theme.phoneWidth - width - Theme.gapSmall; y: 160 }
    }
    Wobble { id: wobble; subject: guild }
    Ornament {
        asset: Timeline { PropertyTrack { target: swords; property: "y"; keys: [0, 14, 1.1, 0, 2.2, 14] } }
    }
}
