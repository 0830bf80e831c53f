#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Controllers/Social/UserRows.h"
#include "Tovrask.Bravadon.Views/Guilds/GuildPanels.h"

namespace Tovrask::Bravadon::Networking
{
struct GuildInfoBase;
struct GuildInfoFull;
struct GuildMemberData;
}

namespace Tovrask::Bravadon::Controllers
{

// Creates the rows for a list of guilds. A tap on a row opens the guild, unless it is a guild of bots.
class GuildRows
{
public:
    GuildRows(Context& context, ScreenStack::IStateBase& screen) : context(context), screen(screen) {}

    // Shows the crowns of the season or of the week, with `title` above them. In a list with places, `index` is the
    // guild's place, starting at 0.
    Data::GuildCellViewData GetGuildCellViewData(const Networking::GuildInfoBase& guild, int index = 0,
        std::string title = {}, bool showSeasonScore = true) const;

    Views::RowList::Row MakeRow(const Views::RowTemplate& rowTemplate, Data::GuildCellViewData guild) const;
    void Open(const std::string& guildId) const;

private:
    Context& context;
    ScreenStack::IStateBase& screen;
};

// Lists the members of a guild: first the general, then the soldiers, each group sorted by crowns.
class GuildInfoMembersScrollerController
{
public:
    struct Args
    {
        std::string LastActiveLocalizationKey;
        std::string OnlineLocalizationKey;
    };

    GuildInfoMembersScrollerController(
        Context& context, UserRows users, Views::RowList& list, const Views::RowTemplate& memberRow, Args args);

    void RequestScreenRefresh(const Networking::GuildInfoFull& guild);

private:
    std::vector<Data::GuildUserCellViewData> Describe(const Networking::GuildInfoFull& guild) const;
    std::string GetActivityText(const Networking::GuildMemberData& member) const;

    Context& context;
    UserRows users;
    Views::RowList& list;
    const Views::RowTemplate& memberRow;
    const Args args;
};

// Keeps a panel up to date with the player's own guild.
class GuildInfoPanelController
{
public:
    GuildInfoPanelController(Context& context, Views::GuildInfoPanelUiView& view, bool isEditModeEnabled);

private:
    void Setup();

    Context& context;
    const Host::ScenePointer<Views::GuildInfoPanelUiView> view;
    const bool isEditModeEnabled;
    const Subscription changes;
};

}
