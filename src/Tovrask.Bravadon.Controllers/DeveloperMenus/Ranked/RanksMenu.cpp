#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Config/RankedMode/RanksCatalog.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/Ranked/RankedDeveloperMenu.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/DeveloperMenus/DebugUserRank.h"

namespace Tovrask::Bravadon::Controllers
{

// Gives the player any rank, also on the backend.
class RanksMenu : public RankedDeveloperMenu
{
public:
    using RankedDeveloperMenu::RankedDeveloperMenu;

    DebugRows Rows() override
    {
        return Join(
            {
                Text("RankInfo", RankInfo()),
                Button("UnlockAllAvatarsFrames", [this] { UnlockAllAvatarsFrames(); }),
                MocksBoard("UseMockedLeaderboardData", MockedBoard() != nullptr, UsualBoardSize),
            },
            EntryToggles(
                Catalogs().RanksCatalog->entries,
                [this](const Config::RankCatalogEntry& rank)
                { return Player().ClassicRank() && Player().ClassicRank()->RankId == rank.id; },
                [this](const Config::RankCatalogEntry& rank)
                {
                    return Logic::DebugUserRank::SetPlayerRank(
                        Context().User.CurrentPlayer(), &Application(), Logic::GetClientInfo(), rank.id);
                }));
    }

private:
    void UnlockAllAvatarsFrames() const
    {
        for (const auto* avatar : Catalogs().AvatarsCatalog->entries)
            Logic::UnlockAvatar(Player(), avatar->id);
        for (const auto* frame : Catalogs().AvatarFramesCatalog->entries)
            Logic::UnlockAvatarFrame(Player(), frame->id);
    }
};

DEVELOPER_MENU(RanksMenu)

}
