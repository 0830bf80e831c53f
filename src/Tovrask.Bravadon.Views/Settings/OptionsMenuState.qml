import Host.Qt
import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

OptionsMenuStateUiView {
    hasOverlayBackground: true
    backgroundTouchArea: outside
    optionsButton: options
    newsButton: news
    newsBadge: unseen
    gameGuideButton: guide
    playerProfileButton: profile
    settingsButton: settings
    discordButton: discord

    anchors.fill: parent

    component Entry: Pressable {
        id: entry

        property string key
        property string icon

        width: parent.width
        height: 92

        Icon { id: picture; anchors.verticalCenter: parent.verticalCenter; size: 72; source: entry.icon }
        Label {
            x: picture.size + Theme.gap; width: entry.width - x; height: entry.height; key: entry.key
            size: Theme.fontLarge; alignment: Qt.AlignVCenter
        }
    }

    ButtonComponent { id: outside; anchors.fill: parent; clickedAudio: "audio/interface/Button" }
    SafeArea {
        id: safe

        // The view moves this button to the place of the same button on the screen below.
        Pressable {
            id: options
            x: safe.width - width - Theme.gapTiny
            width: 68
            height: 68

            ImageComponent { id: gear; anchors.fill: parent; source: "sprites/symbols/Options.svg" }
        }
        Section {
            id: menu
            x: Math.min(options.x, safe.width - width - 14)
            y: options.y + options.height + Theme.gapSmall
            width: 420
            spacing: Theme.gapTiny
            transformOrigin: Item.TopRight

            Entry {
                id: news; key: "options.news"; icon: "sprites/symbols/News.svg"
                Badge { id: unseen; y: 26; label.text: "!" }
            }
            Divider { visible: news.active }
            Entry { id: guide; key: "options.game_guide"; icon: "sprites/symbols/Book.svg" }
            Divider { visible: guide.active }
            Entry { id: profile; key: "player_profile.profile_tab_title"; icon: "sprites/symbols/Player.svg" }
            Divider {}
            Entry { id: settings; key: "settings.header"; icon: "sprites/symbols/Sliders.svg" }
            Divider {}
            Entry { id: discord; key: "options.discord"; icon: "sprites/symbols/Talk.svg" }
        }
    }
    Director {
        playsWhenEnabled: true
        clock: Director.Unscaled
        asset: Timeline {
            PropertyTrack { target: menu; property: "scale"; keys: [0, 0.3, 0.13, 1.05, 0.2, 1] }
            PropertyTrack { target: gear; property: "rotation"; keys: [0, -90, 0.25, 0] }
        }
    }
}
