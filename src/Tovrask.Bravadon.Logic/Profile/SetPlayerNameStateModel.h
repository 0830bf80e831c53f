#pragma once

#include <optional>
#include <string>

namespace Tovrask::ShitList
{
struct ShitListExplorer;
}

namespace Tovrask::Bravadon::Data
{
struct PlayerUserData;
}

namespace Tovrask::Bravadon::Logic
{

struct ManagerFactory;
class UserContext;

// The name and the flag that other players see.
class SetPlayerNameStateModel
{
public:
    SetPlayerNameStateModel(const UserContext& user, const ManagerFactory& managers,
        const ShitList::ShitListExplorer& filter, int characterLimit)
        : user(user), managers(managers), filter(filter), characterLimit(characterLimit)
    {
    }

    bool AllowBackButton() const; // A new player cannot leave without a name.

    std::string PlayerName() const;        // Suggests a name to new players.
    bool SetPlayerName(std::string& name); // Trims and shortens the name. Returns false if it is refused.

    std::string PlayerFlag() const;
    void SetPlayerFlag(std::string code);
    bool HasFlagSet() const { return !PlayerFlag().empty(); }
    void SetDefaultFlag(); // the flag of the country where the player lives

    // These two functions take the text that is being typed. The input field's limit depends on the writing system.
    std::string GetTooltipText(const std::string& inputText, int fieldLimit) const; // empty if there is no tooltip
    bool GetButtonStatus(const std::string& inputText) const;

private:
    Data::PlayerUserData& Player() const;

    const UserContext& user;
    const ManagerFactory& managers;
    const ShitList::ShitListExplorer& filter;
    const int characterLimit;
    std::optional<std::string> currentBlacklistedName;
};

}
