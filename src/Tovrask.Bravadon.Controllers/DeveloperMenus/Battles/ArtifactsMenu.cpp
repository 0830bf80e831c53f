#include "Tovrask.Bravadon.Config/Artifacts/ArtifactsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Controllers/Tournaments/TournamentStateController.h"
#include "Tovrask.Bravadon.Logic/Artifacts/ArtifactRules.h"
#include "Tovrask.Bravadon.Logic/Tournaments/TournamentStateModel.h"

namespace Tovrask::Bravadon::Controllers
{

// Adds artifacts to the player's army. They fly to the board as soon as it is visible again.
class ArtifactsMenu : public StateDeveloperMenu<TournamentStateController>
{
public:
    using StateDeveloperMenu::StateDeveloperMenu;

    DebugRows Rows() override
    {
        return Join({Button("ClearAll", [this] { StateController().Model().ClearArtifacts(); })},
            EntryButtons(Catalogs().ArtifactsCatalog->entries, [this](const Config::ArtifactsCatalogEntry& artifact)
                { Logic::AddAndShowArtifact(Player(), Catalogs(), artifact.id, /*startPosition=*/{}); }));
    }
};

DEVELOPER_MENU(ArtifactsMenu)

}
