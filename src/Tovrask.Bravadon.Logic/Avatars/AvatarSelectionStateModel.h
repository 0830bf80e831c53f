#pragma once

#include "Tovrask.Bravadon.Data/Avatars/PlayerAvatarViewData.h"

namespace Tovrask::Bravadon::Config
{
struct Catalogs;
}

namespace Tovrask::Bravadon::Logic
{

class UserContext;

// The avatars and frames that the player owns, and those that he is shown to long for.
class AvatarSelectionStateModel
{
public:
    AvatarSelectionStateModel(const UserContext& user, const Config::Catalogs& catalogs)
        : user(user), catalogs(catalogs)
    {
    }

    std::vector<Data::ClickableAvatarViewData> AvailableAvatars() const;
    std::vector<Data::ClickableAvatarViewData> AvailableFrames() const;

    void EquipAvatarById(std::string_view id);      // Throws unless it is unlocked.
    void EquipAvatarFrameById(std::string_view id); // Throws unless it is unlocked.
    void SetAllNewAvatarsAsViewed();

private:
    const UserContext& user;
    const Config::Catalogs& catalogs;
};

}
