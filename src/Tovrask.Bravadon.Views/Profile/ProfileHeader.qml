import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Avatars"
import "../Controls"
import "../Guilds"
import "../Navigation"

PlayerProfileHeaderUiView {
    playerAvatarClickableUiView: avatar
    playerNameText: name
    nameChangeButton: rename
    playerSocialIdButton: socialId
    playerInfoHolder: owned
    progressionCurrencyHolder: prestige
    softCurrencyHolder: gold
    premiumCurrencyHolder: gems
    opponentInfoHolder: stranger
    opponentTrophyCount: trophies
    guildInfo: guild
    guildNameText: guildName
    guildIdButton: guildId
    guildButton: visit
    guildCrest: crest

    width: parent.width
    height: section.height

    // An id that is copied when the player taps it.
    component Id: Pressable {
        height: 48

        Label { anchors.fill: parent; size: Theme.fontSmall; color: Theme.faint; alignment: Qt.AlignVCenter }
    }

    Section {
        id: section

        Item {
            width: parent.width
            height: avatar.height

            Rays { x: avatar.size / 2; y: avatar.size / 2; size: 260; opacity: 0.5; turns: false }
            ClickableAvatar { id: avatar; size: 160 }
            Column {
                x: avatar.size + Theme.gap
                anchors.verticalCenter: parent.verticalCenter
                width: (rename.active ? rename.x - Theme.gapSmall : parent.width) - x

                Label { id: name; width: parent.width; height: 56; size: Theme.fontLarge; alignment: Qt.AlignVCenter }
                Id { id: socialId; width: parent.width }
                SceneObject {
                    id: stranger
                    width: parent.width
                    height: trophy.size

                    Icon { id: trophy; size: 48; source: "sprites/ranks/Trophy.svg" }
                    Label {
                        id: trophies; x: trophy.size + 8; width: parent.width - x; height: trophy.size
                        size: Theme.fontLarge; color: Theme.gold; alignment: Qt.AlignVCenter
                    }
                }
            }
            Button {
                id: rename; width: 88; height: 88; look: Button.Blue; icon: "sprites/symbols/Pencil.svg"
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            }
        }
        SceneObject {
            id: owned
            width: parent.width
            height: 56

            Row {
                enabled: false
                spacing: Theme.gapSmall

                ProgressionHolder { id: prestige; width: 244 }
                CurrencyHolder { id: gold; currency: "SoftCurrency"; icon: "sprites/currencies/Gold.svg"; width: 180 }
                CurrencyHolder {
                    id: gems; currency: "PremiumCurrency"; icon: "sprites/currencies/Gems.svg"; width: 160
                }
            }
        }
        Well {
            id: guild
            active: false
            width: parent.width
            height: 108

            GuildCrest { id: crest; x: 16; y: 12; size: 84 }
            Button {
                id: visit; x: parent.width - width - 14; y: 16; width: 84; height: 76; look: Button.Blue
                icon: "sprites/symbols/Search.svg"
            }
            Label {
                id: guildName; x: crest.x + crest.size + Theme.gapSmall; y: Theme.gapSmall
                width: visit.x - x - Theme.gapSmall
            }
            Id { id: guildId; x: guildName.x; y: 52; width: guildName.width }
        }
    }
}
