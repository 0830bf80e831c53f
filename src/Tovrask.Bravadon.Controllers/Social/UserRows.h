#pragma once

#include "Tovrask.Bravadon.Controllers/Screens/State.h"
#include "Tovrask.Bravadon.Data/Social/SocialUserCellViewData.h"
#include "Tovrask.Bravadon.Views/Social/SocialCells.h"

namespace Tovrask::AssetBundles
{
class IAssetLoaderFactory;
}

namespace Tovrask::Bravadon::Networking
{
struct SocialUserData;
struct SocialUserProfileEntryData;
}

namespace Tovrask::Bravadon::Controllers
{

// Creates the rows for a list of players. A tap on a row opens the player's profile.
class UserRows
{
public:
    using Connect = std::function<void(Views::SocialUserCellUiView&, Views::RowBinding&)>;

    UserRows(Context& context, ScreenStack::IStateBase& screen, AssetBundles::IAssetLoaderFactory& assets)
        : context(context), screen(screen), assets(assets)
    {
    }

    bool LoadRankedViews = true; // If true, avatars show the players' ranks.

    Data::SocialUserCellViewData Describe(const Networking::SocialUserData& user) const;
    Data::SocialUserCellViewData Describe(
        const Networking::SocialUserProfileEntryData& user, std::string_view guildName) const;
    Data::SocialUserCellViewData DescribeCurrentPlayer(std::string_view guildName) const;

    Views::RowList::Row MakeRow(
        const Views::RowTemplate& rowTemplate, Data::SocialUserCellViewData user, Connect connectButtons = {}) const;

    // Like MakeRow, but for a UserRow inside a cell of another class.
    void Fill(
        Views::SocialUserCellUiView& cell, Views::RowBinding& binding, const Data::SocialUserCellViewData& user) const;

private:
    Context& context;
    ScreenStack::IStateBase& screen;
    AssetBundles::IAssetLoaderFactory& assets;
};

}
