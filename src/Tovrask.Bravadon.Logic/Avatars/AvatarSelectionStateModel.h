#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// Lists the avatars and frames that the player owns, and those locked ones whose catalog entry has `showLocked`.
class AvatarSelectionStateModel
{
public:
    AvatarSelectionStateModel(const UserContext& user, const Config::Catalogs& catalogs)
        : user(user), catalogs(catalogs)
    {
    }

    std::vector<Data::ClickableAvatarViewData> AvailableAvatars() const;
    std::vector<Data::ClickableAvatarViewData> AvailableFrames() const;

    void EquipAvatarById(std::string_view id);      // Throws if the avatar is locked.
    void EquipAvatarFrameById(std::string_view id); // Throws if the frame is locked.
    void SetAllNewAvatarsAsViewed();

private:
    const UserContext& user;
    const Config::Catalogs& catalogs;
};

}
