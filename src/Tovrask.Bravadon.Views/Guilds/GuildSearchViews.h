#pragma once

#include "Host.Qt/Text/TextComponent.h"
#include "Tovrask.Bravadon.Views/Controls/CarouselComponent.h"
#include "Tovrask.Bravadon.Views/Controls/ToggleComponent.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"
#include "Tovrask.Bravadon.Views/Screens/ClosableStateUiView.h"
#include "Tovrask.Bravadon.Views/Social/SearchPanelUiView.h"

namespace Tovrask::Bravadon::Views
{

// A row above a filtered list, with a button to reset the filter.
class GuildFilteredSearchCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnResetButtonClicked() { return resetButton->OnClicked; }

private:
    VIEW_PART(ButtonComponent, resetButton)
};

class GuildsSearchStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnBackButtonClicked() { return backButton->OnClicked; }
    Event<>& OnAdvancedSearchButtonClicked() { return advancedSearchButton->OnClicked; }
    Event<>& OnCreateGuildButtonClicked() { return createGuildButton->OnClicked; }

    SearchPanelUiView& Search() const { return *searchPanel; }
    const RowTemplate& GuildCellPrefab(bool isAvailable) const
    {
        return isAvailable ? *guildAvailableCellPrefab : *guildUnavailableCellPrefab;
    }
    const RowTemplate& GuildTextCellPrefab() const { return *guildTextCellPrefab; }
    const RowTemplate& GuildFilteredSearchCellPrefab() const { return *guildFilteredSearchCellPrefab; }

    void ToggleGuildCreation(bool canCreateGuild, const std::string& requirementText)
    {
        createGuildButton->SetEnabled(canCreateGuild);
        guildCreationText->SetText(requirementText);
        guildCreationText->SetActive(!canCreateGuild);
    }

private:
    VIEW_PART(ButtonComponent, backButton)
    VIEW_PART(ButtonComponent, advancedSearchButton)
    VIEW_PART(ButtonComponent, createGuildButton)
    VIEW_PART(SearchPanelUiView, searchPanel)
    VIEW_PART(RowTemplate, guildAvailableCellPrefab)
    VIEW_PART(RowTemplate, guildUnavailableCellPrefab)
    VIEW_PART(RowTemplate, guildTextCellPrefab)
    VIEW_PART(RowTemplate, guildFilteredSearchCellPrefab)
    HOST_PART(TextComponent, guildCreationText)
};

class GuildAdvancedSearchStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnApplyFilterButtonEvent() { return applyFilterButton->OnClicked; }
    Event<>& OnResetButtonClickedEvent() { return resetFilterButton->OnClicked; }
    Event<>& OnFlagSelectionButtonClicked() { return flagSelectionButton->OnClicked; }
    Event<>& OnTooltipClicked() { return tooltipButton->OnClicked; }
    Event<bool>& OnShowOnlyAvailableClicked() { return showOnlyAvailableGuilds->OnClicked; }

    SceneObject& TooltipSource() const { return *tooltipButton; }
    CarouselComponent& MinimumMembers() const { return *minimumMembers; }
    CarouselComponent& LeagueRequirementCarousel() const { return *leagueRequirementCarousel; }

    void SetupToggles(bool showOnlyAvailable) { showOnlyAvailableGuilds->Toggle(showOnlyAvailable, /*animate=*/false); }
    void ToggleResetFilterButton(bool isActive) { resetFilterButton->SetActive(isActive); }
    void SetLocationText(const std::string& flagAndCountry) { flagSelectionButton->SetText(flagAndCountry); }

private:
    VIEW_PART(ButtonComponent, applyFilterButton)
    VIEW_PART(ButtonComponent, resetFilterButton)
    VIEW_PART(ButtonComponent, flagSelectionButton)
    VIEW_PART(ButtonComponent, tooltipButton)
    VIEW_PART(ToggleComponent, showOnlyAvailableGuilds)
    VIEW_PART(CarouselComponent, minimumMembers)
    VIEW_PART(CarouselComponent, leagueRequirementCarousel)
};

class GuildsJoinInvitesStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnBackButtonClicked() { return backButton->OnClicked; }

    RowList& Invitations() const { return *invitations; }
    const RowTemplate& GuildCellPrefab(bool isAvailable) const
    {
        return isAvailable ? *guildAvailableCellPrefab : *guildUnavailableCellPrefab;
    }

private:
    VIEW_PART(ButtonComponent, backButton)
    VIEW_PART(RowList, invitations)
    VIEW_PART(RowTemplate, guildAvailableCellPrefab)
    VIEW_PART(RowTemplate, guildUnavailableCellPrefab)
};

class GuildJoinRequestsPopupStateUiView : public Tovrask::Bravadon::Views::ClosableStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnRejectAllButtonClicked() { return rejectAllButton->OnClicked; }

    RowList& Requests() const { return *requests; }
    const RowTemplate& UserCellPrefab() const { return *userCellPrefab; }

    void SetEmpty(bool isEmpty)
    {
        noRequestsText->SetActive(isEmpty);
        rejectAllButton->SetEnabled(!isEmpty);
    }

private:
    VIEW_PART(ButtonComponent, rejectAllButton)
    VIEW_PART(RowList, requests)
    VIEW_PART(RowTemplate, userCellPrefab)
    HOST_PART(SceneObject, noRequestsText)
};

class PotentialGuildMemberCellUiView : public Host::SceneObject
{
    Q_OBJECT
    QML_ELEMENT

public:
    SocialUserCellUiView& User() const { return *user; }
    void SetIndex(int index) { indexText->SetText(std::to_string(index + 1)); }

private:
    VIEW_PART(SocialUserCellUiView, user)
    HOST_PART(TextComponent, indexText)
};

class AddGuildMemberStateUiView : public Tovrask::Bravadon::Views::BaseStateUiView
{
    Q_OBJECT
    QML_ELEMENT

public:
    Event<>& OnBackButtonClicked() { return backButton->OnClicked; }
    Event<>& OnGuildPanelClicked() { return guildPanelButton->OnClicked; }
    Event<>& OnExitStateButtonClicked() { return closeButton->OnClicked; }

    GuildInfoPanelUiView& GuildInfoPanel() const { return *guildInfoPanelUiView; }
    SearchPanelUiView& Search() const { return *searchForUsersPanel; }
    const RowTemplate& GuildMemberCellPrefab() const { return *guildMemberCellPrefab; }
    const RowTemplate& PreviousOpponentsSeparatorCellPrefab() const { return *previousOpponentsSeparatorCellPrefab; }

    // The hint is shown if there are no recent opponents to suggest.
    void ShowSearchHint(bool isVisible) { searchHint->SetActive(isVisible); }

private:
    VIEW_PART(ButtonComponent, backButton)
    VIEW_PART(ButtonComponent, guildPanelButton)
    VIEW_PART(ButtonComponent, closeButton)
    VIEW_PART(GuildInfoPanelUiView, guildInfoPanelUiView)
    VIEW_PART(SearchPanelUiView, searchForUsersPanel)
    VIEW_PART(RowTemplate, guildMemberCellPrefab)
    VIEW_PART(RowTemplate, previousOpponentsSeparatorCellPrefab)
    HOST_PART(SceneObject, searchHint)
};

}
