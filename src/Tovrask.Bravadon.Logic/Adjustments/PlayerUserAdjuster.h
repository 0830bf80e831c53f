#pragma once

#include <string>

namespace Tovrask::Bravadon::Networking
{
struct AdjustmentSchemaResponse;
}

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// Grants each gift of the backend exactly once, wherever the process may end.
//
// The goods lie in the saved player and the ids of granted gifts in another file, and two files cannot be written at
// once. So a note comes first: this gift is being granted, and the save looks like that. When the save has changed
// since, it holds the goods.
class PlayerUserAdjuster
{
public:
    // Make it before anything saves the player: it reads the note that the last run may have left.
    PlayerUserAdjuster(UserContext& user, ApplicationContext& application);

    // Throws before it grants anything when the note cannot be stored.
    bool ParseAdjustments(const Networking::AdjustmentSchemaResponse& adjustment); // True when it has granted it.

private:
    void RecordSavedGift();
    std::string HashOfSave() const;

    UserContext& user;
    ApplicationContext& application;
};

}
