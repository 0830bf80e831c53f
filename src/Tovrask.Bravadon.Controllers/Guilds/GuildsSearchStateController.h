#pragma once

#include "Tovrask.Bravadon.Controllers/Guilds/CarouselController.h"
#include "Tovrask.Bravadon.Controllers/Guilds/GuildStateController.h"
#include "Tovrask.Bravadon.Logic/Guilds/Search/GuildsSearchModel.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildSearchViews.h"

namespace Tovrask::Bravadon::Controllers
{

class GuildsSearchStateController : public GuildStateController<Views::GuildsSearchStateUiView>
{
public:
    explicit GuildsSearchStateController(Controllers::Context& context);

    Event<int, std::string> OnGuildSearchEvent; // the number of guilds found, and the search text
    Event<Networking::SearchGuildParams, int> OnAdvancedGuildSearchParamsAppliedEvent;

protected:
    void OnCreate() override;

private:
    using Filter = std::optional<Networking::SearchGuildParams>;

    void OpenAdvancedSearch();
    void Search(Networking::SearchGuildParams params); // also uses the text of the search field
    Task<> RequestGuilds();
    void ReportSearch(const Filter& filter, const std::string& text, int guildCount);
    void ShowGuilds(const Filter& filter);
    void AddHeading(Views::RowList::Rows& rows, const Filter& filter);

    std::optional<Logic::GuildsSearchModel> model;
    Networking::SearchGuildParams searchGuildParams;
    int searches = 0; // Only the latest search fills the list.
    bool showsGuilds = false;
};

struct GuildAdvancedSearchStateArgs
{
    Networking::SearchGuildParams SearchParameters;
    std::function<void(Networking::SearchGuildParams)> OnSearchParametersUpdatedEvent;
};

class GuildAdvancedSearchStateController : public StateController<Views::GuildAdvancedSearchStateUiView>
{
public:
    GuildAdvancedSearchStateController(Controllers::Context& context, GuildAdvancedSearchStateArgs args);

    const GuildAdvancedSearchStateArgs StateArgs;

protected:
    void OnCreate() override;

private:
    void SetupView(const Networking::SearchGuildParams& parameters);
    void SetFlag(const std::string& flag);
    void PushFlagSelectionState();
    void ApplyFilterAndPop();

    Networking::SearchGuildParams newParameters;
    std::optional<CarouselController<std::string>> leagueCarousel;
    std::optional<CarouselController<int>> membersCarousel;
};

// The guilds that have invited the player.
class GuildsJoinInvitesStateController : public GuildStateController<Views::GuildsJoinInvitesStateUiView>
{
public:
    explicit GuildsJoinInvitesStateController(Controllers::Context& context);

protected:
    void OnCreate() override;
    void OnBringToFront() override;

private:
    void ShowInvitations();
    List<Ref<Networking::PendingGuildInviteData>> GetInvitations() const;
};

}
