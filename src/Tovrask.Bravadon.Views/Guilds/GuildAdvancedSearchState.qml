import QtQuick
import Tovrask.Bravadon.Views
import "../Controls"

GuildAdvancedSearchStateUiView {
    hasOverlayBackground: true
    closeButton: popup.closeButton
    applyFilterButton: apply
    resetFilterButton: reset
    flagSelectionButton: place
    tooltipButton: info
    showOnlyAvailableGuilds: joinable
    minimumMembers: members
    leagueRequirementCarousel: league
    anchors.fill: parent

    Popup {
        id: popup
        titleKey: "guilds_search.filters"
        buttons: [
            Button { id: reset; key: "guilds_search.reset" },
            Button { id: apply; look: Button.Green; key: "guilds_search.apply" }
        ]

        FormField {
            key: "guild.location"
            Button { id: place; width: parent.width; height: Theme.smallButtonHeight; look: Button.Blue }
        }
        FormField { key: "guilds_search.minimum_requirement"; Carousel { id: league } }
        FormField { key: "guilds_search.minimum_members"; Carousel { id: members } }
        OptionRow {
            key: "guilds_search.only_joinable"

            InfoButton { id: info }
            Toggle { id: joinable }
        }
    }
}
