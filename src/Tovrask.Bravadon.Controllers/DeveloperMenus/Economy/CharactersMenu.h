#pragma once

#include "Tovrask.Bravadon.BackendConfigs/CdnItemConfigs.h"
#include "Tovrask.Bravadon.Config/Catalogs/Catalogs.h"
#include "Tovrask.Bravadon.Controllers/DeveloperMenus/DeveloperMenu.h"
#include "Tovrask.Bravadon.Data/Characters/CharacterData.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterLevels.h"
#include "Tovrask.Bravadon.Logic/Characters/CharacterUpgradePriceList.h"
#include "Tovrask.Bravadon.Logic/Contexts/ApplicationConfigurations.h"

namespace Tovrask::Bravadon::Controllers
{

// Changes the levels of champions or heroes.
template<class Character>
class CharactersMenu : public DeveloperMenu
{
public:
    using DeveloperMenu::DeveloperMenu;

    DebugRows Rows() override
    {
        const int maxLevel = Logic::CharacterUpgradePriceList(Application().Configurations.Get(Prices())).GetMaxLevel();
        DebugRows rows{
            ForAll("UnlockAll", [this](const Character& character) { Unlock(character); }),
            ForAll("ObtainAll", [this](const Character& character) { Obtain(character); }),
            ForAll("AlmostMaxLevelAll",
                [this, maxLevel](const Character& character) { SetLevel(character, maxLevel - 1); }),
            ForAll("MaxLevelAll", [this, maxLevel](const Character& character) { SetLevel(character, maxLevel); }),
        };
        for (const Character* character : Characters())
        {
            const int shownLevel = std::max(0, GetLevel(*character)); // The level of a locked character is -1.
            rows.push_back(Slider(character->id, shownLevel, 0, maxLevel,
                [this, character](int level) { ChooseLevel(*character, level); }));
        }
        return rows;
    }

protected:
    using PriceTable = List<Ref<BackendConfigs::CharacterUpgradePriceListRow>> BackendConfigs::CdnItemConfigs::*;

    virtual const std::vector<const Character*>& Characters() const = 0;
    virtual PriceTable Prices() const = 0;
    virtual int GetLevel(const Character& character) const = 0; // -1 while the character is locked
    virtual void Unlock(const Character& character) const = 0;
    virtual void Obtain(const Character& character) const = 0;
    virtual void SetLevel(const Character& character, int level) const = 0;
    virtual void ChooseLevel(const Character& character, int level) const { SetLevel(character, level); }

private:
    template<class Action>
    DebugRow ForAll(const char* name, Action action)
    {
        return Button(name,
            [this, action]
            {
                for (const Character* character : Characters())
                    action(*character);
            });
    }
};

}
