/*
 * Checks which effects stop and start when a new one is requested. A table of cases marks some
 * effects as playing with DidPlay, asks GetActions about another, and compares the joined ids of
 * both lists. The other tests cover blank ids, effects that start twice, and the end of an effect
 * that is not playing.
 */
#include "Tovrask.Bravadon.Logic/Battles/FxPrioritySystem.h"

#include "Base/Errors.h"

#include <gtest/gtest.h>

namespace Tovrask::Bravadon::Logic
{

namespace
{

// A smaller number is more important.
const FxInfo Strong{"strong", BlendType::Override, 1};
const FxInfo Medium{"medium", BlendType::Override, 2};
const FxInfo Weak{"weak", BlendType::Override, 3};
// Has the priority of Weak but another id, so the two are equally important without being equal.
const FxInfo AlsoWeak{"also weak", BlendType::Override, 3};
// The smallest number of all. If priorities counted for additive effects, Glow would block Weak
// and stop Strong.
const FxInfo Glow{"glow", BlendType::Additive, 0};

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
    struct Case
    {
        const char* name;
        std::vector<FxInfo> playing;
        FxInfo request;
        const char* stopped;
        const char* played;
    };
    // In the case of the refused effect, Medium has priority 2: Weak stops because 2 <= 3, but
    // Strong stays because 2 > 1, and so Medium may not play.
    const Case cases[] = {
        {"the first effect plays", {}, Weak, "", "weak"},
        {"a stronger effect replaces a weaker one", {Weak}, Strong, "weak", "strong"},
        {"a weaker effect is refused", {Strong}, Weak, "", ""},
        {"of two equal effects, the newer one plays", {Weak}, AlsoWeak, "weak", "also weak"},
        {"the same effect starts again", {Weak}, Weak, "weak", "weak"},
        {"a refused effect still ends weaker ones", {Strong, Weak}, Medium, "weak", ""},
        {"additive effects neither block nor end", {Glow}, Weak, "", "weak"},
        {"additive effects play beside all others", {Strong}, Glow, "", "glow"},
        {"the same additive effect starts again", {Glow}, Glow, "glow", "glow"},
    };
    for (const auto& [name, playing, request, stopped, played] : cases)
    {
        FxPrioritySystem system;
        // DidPlay only refuses duplicates, so a case can start with Strong and Weak together.
        for (const FxInfo& fx : playing)
            system.DidPlay(fx);

        const FxActions actions = system.GetActions(request);
        EXPECT_EQ(Ids(actions.FxToStop), stopped) << name;
        EXPECT_EQ(Ids(actions.FxToPlay), played) << name;
    }
}

TEST(FxPrioritySystem, RefusesEffectsWithoutId)
{
    // The id is a space, because blank ids are refused as well as empty ones.
    EXPECT_THROW(FxPrioritySystem().GetActions({" ", BlendType::Override, /*priority=*/1}), ArgumentException);
}

TEST(FxPrioritySystem, AnEffectCannotPlayTwice)
{
    FxPrioritySystem system;
    system.DidPlay(Strong);
    EXPECT_THROW(system.DidPlay(Strong), InvalidOperationException);
    EXPECT_EQ(Ids(system.Playing()), "strong");
}

TEST(FxPrioritySystem, IgnoresTheEndOfAnUnknownEffect)
{
    FxPrioritySystem system;
    system.DidPlay(Strong);
    system.DidStop(Weak);
    EXPECT_EQ(Ids(system.Playing()), "strong");
}

}
