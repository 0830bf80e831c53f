#include "Tovrask.Bravadon.Localization/LocalizationBuilder.h"

#include <gtest/gtest.h>

#include <map>

namespace Tovrask::Bravadon::Localization
{

namespace
{

struct Texts : ILocalizer
{
    std::map<std::string, std::string, std::less<>> texts = {
        {"gems_singular", "{0} gem [0]"},
        {"gems_plural", "{0} gems [0][0] for [1][2]"},
        {"card_singular", "{0} card"},
        {"braces", "{0}"},
    };

    std::string GetFilledText(std::string_view key, std::span<const FormatArgument> values) const override
    {
        const auto text = texts.find(key);
        return text == texts.end() ? std::string(key) : Tovrask::Localization::FormatText(text->second, values);
    }
    bool HasText(std::string_view key) const override { return texts.contains(key); }
};

}

TEST(LocalizationBuilder, ChoosesThePluralAndPlacesIcons)
{
    const Texts texts;
    const auto build = [&](const char* key) { return LocalizationBuilder(texts, key); };
    EXPECT_EQ(build("gems_singular").SetParam(0, 1).SetIcon(0, "gem").Localize(), "1 gem <sprite name=\"gem\">");
    EXPECT_EQ(build("gems_singular").SetParam(0, 2).SetIcon(1, "hero").SetIcon(0, "gem").Localize(),
        "2 gems <sprite name=\"gem\"><sprite name=\"gem\"> for <sprite name=\"hero\">[2]");
    EXPECT_EQ(build("card_singular").SetParam(0, 2).Localize(), "2 card") << "This text has no plural.";
    EXPECT_EQ(build("braces").Localize(), "{0}");
}

}
