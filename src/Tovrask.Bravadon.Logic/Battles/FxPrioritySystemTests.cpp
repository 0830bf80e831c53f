#include "Tovrask.Bravadon.Logic/Battles/FxPrioritySystem.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

constexpr BlendType Override = BlendType::Override;
constexpr BlendType Additive = BlendType::Additive;

std::string Ids(const std::vector<FxInfo>& effects)
{
    std::string ids;
    for (const FxInfo& fx : effects)
        ids += fx.Id;
    return ids;
}

}

TEST(FxPrioritySystem, LetsTheStrongestEffectPlay)
{
    const FxInfo glow{"g", Additive, 0};
    const std::tuple<const char*, std::vector<FxInfo>, FxInfo, const char*, const char*> cases[] = {
        {"the first one plays", {}, {"a", Override, 9}, "", "a"},
        {"a stronger one replaces a weaker one", {{"a", Override, 2}}, {"b", Override, 1}, "a", "b"},
        {"a weaker one is refused", {{"a", Override, 1}}, {"b", Override, 2}, "", ""},
        {"of equal ones the newest plays", {{"a", Override, 3}}, {"b", Override, 3}, "a", "b"},
        {"the same one begins anew", {{"a", Override, 3}}, {"a", Override, 3}, "a", "a"},
        {"a refused one still ends weaker ones", {{"a", Override, 1}, {"b", Override, 5}}, {"c", Override, 3}, "b", ""},
        {"additive ones neither block nor end", {glow}, {"a", Override, 5}, "", "a"},
        {"additive ones play beside all others", {{"a", Override, 1}}, glow, "", "g"},
        {"the same additive one begins anew", {glow}, glow, "g", "g"},
    };
    for (const auto& [name, playing, request, stopped, played] : cases)
    {
        FxPrioritySystem system;
        for (const FxInfo& fx : playing)
            system.DidPlay(fx);

        const FxActions actions = system.GetActions(request);
        EXPECT_EQ(Ids(actions.FxToStop), stopped) << name;
        EXPECT_EQ(Ids(actions.FxToPlay), played) << name;
    }
}

TEST(FxPrioritySystem, RefusesEffectsWithoutIdAndThoseThatPlayAlready)
{
    FxPrioritySystem system;
    EXPECT_THROW(system.GetActions({" ", Override, 1}), ArgumentException);

    system.DidPlay({"a", Override, 1});
    EXPECT_THROW(system.DidPlay({"a", Override, 1}), InvalidOperationException);
    system.DidStop({"b", Override, 1}); // Nothing happens.
    EXPECT_EQ(Ids(system.Playing()), "a");
}

}
