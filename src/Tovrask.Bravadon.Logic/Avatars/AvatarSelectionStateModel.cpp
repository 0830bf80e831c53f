#include "Tovrask.Bravadon.Logic/Avatars/AvatarSelectionStateModel.h"

#include "Tovrask.Bravadon.Config/Avatars/AvatarsCatalog.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Data/PlayerUserData.h"
#include "Tovrask.Bravadon.Logic/Avatars/AvatarRules.h"
#include "Tovrask.Bravadon.Logic/Contexts/UserContext.h"

namespace Tovrask::Bravadon::Logic
{

std::vector<Data::ClickableAvatarViewData> AvatarSelectionStateModel::AvailableAvatars() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    std::vector<Data::ClickableAvatarViewData> cells;
    for (const Config::AvatarCatalogEntry* entry : catalogs.AvatarsCatalog->GetAllEntries())
    {
        const std::string& id = entry->id;
        const bool isLocked = !IsAvatarUnlocked(player, id);
        if (!isLocked || entry->showLocked)
            cells.push_back({.AvatarCatalogEntryId = id,
                .AvatarImage = entry->icon,
                .IsLocked = isLocked,
                .IsSelected = id == GetEquippedAvatarId(player),
                .IsNew = IsAvatarNew(player, id)});
    }
    return cells;
}

std::vector<Data::ClickableAvatarViewData> AvatarSelectionStateModel::AvailableFrames() const
{
    const Data::PlayerUserData& player = *user.CurrentPlayer();
    std::vector<Data::ClickableAvatarViewData> cells;
    for (const Config::AvatarFrameCatalogEntry* entry : catalogs.AvatarFramesCatalog->GetAllEntries())
    {
        const std::string& id = entry->id;
        const bool isLocked = !IsAvatarFrameUnlocked(player, id);
        if (!isLocked || entry->showLocked)
            cells.push_back({.AvatarCatalogEntryId = id,
                .AvatarImage = entry->frame,
                .IsLocked = isLocked,
                .IsSelected = id == GetEquippedAvatarFrameId(player),
                .IsNew = IsAvatarFrameNew(player, id)});
    }
    return cells;
}

void AvatarSelectionStateModel::EquipAvatarById(std::string_view id) { EquipAvatar(*user.CurrentPlayer(), id); }

void AvatarSelectionStateModel::EquipAvatarFrameById(std::string_view id)
{
    EquipAvatarFrame(*user.CurrentPlayer(), id);
}

void AvatarSelectionStateModel::SetAllNewAvatarsAsViewed() { Logic::SetAllNewAvatarsAsViewed(*user.CurrentPlayer()); }

}
