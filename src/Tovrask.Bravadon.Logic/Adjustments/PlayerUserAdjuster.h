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

// Grants each gift of the backend exactly once, even if the process is killed while it grants a gift.
//
// The rewards are in the saved player, and the ids of granted gifts are in another file. Two files cannot be written at
// the same time. So a note is written first, with the gift's id and a hash of the current save. If the save has changed
// since then, it contains the rewards.
class PlayerUserAdjuster
{
public:
    // Create this object before anything in this run saves the player. It compares the save with the note that the last
    // run may have left.
    PlayerUserAdjuster(UserContext& user, ApplicationContext& application);

    // If the note cannot be stored, this throws and grants nothing.
    bool ParseAdjustments(const Networking::AdjustmentSchemaResponse& adjustment); // true if the gift was granted

private:
    void NoteUnsavedGift(const std::string& giftId) const;
    void RecordSavedGift();
    std::string HashOfSave() const;

    UserContext& user;
    ApplicationContext& application;
};

}
