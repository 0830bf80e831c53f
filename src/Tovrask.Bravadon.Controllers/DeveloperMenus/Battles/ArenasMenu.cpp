#include "Tovrask.Bravadon.Config/Arenas/ArenasCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentData.h"
#include "Tovrask.Bravadon.Data/Tournaments/TournamentParametersData.h"

namespace Tovrask::Bravadon::Controllers
{

// Chooses the arena of the current tournament. The new arena appears when the board opens again.
class ArenasMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return EntryButtons(Catalogs().ArenasCatalog->entries,
            [this](const Config::ArenaCatalogEntry& arena)
            {
                if (Player().IsInTournament())
                    Player().CurrentTournament()->Parameters->ArenaId = arena.id;
            });
    }
};

DEVELOPER_MENU(ArenasMenu)

}
