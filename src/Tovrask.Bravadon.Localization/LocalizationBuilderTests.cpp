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
        {"gem_singular", "{0} gem"},
        {"gem_plural", "{0} gems"},
        {"card_singular", "{0} card"},
    };

    std::string GetFilledText(std::string_view key, std::span<const FormatArgument> values) const override
    {
        const auto text = texts.find(key);
        return text == texts.end() ? std::string(key) : Tovrask::Localization::FormatText(text->second, values);
    }
    bool HasText(std::string_view key) const override { return texts.contains(key); }
};

}

TEST(LocalizationBuilder, ChoosesThePluralIfItExists)
{
    const Texts texts;
    EXPECT_EQ(LocalizationBuilder(texts, "gem_singular").SetParam(0, 1).Localize(), "1 gem");
    EXPECT_EQ(LocalizationBuilder(texts, "gem_singular").SetParam(0, 2).Localize(), "2 gems");
    EXPECT_EQ(LocalizationBuilder(texts, "card_singular").SetParam(0, 2).Localize(), "2 card")
        << "This text has no plural.";
}

TEST(LocalizationBuilder, ReplacesPlaceholdersWithIcons)
{
    Texts texts;
    texts.texts["trade"] = "{0} times [0][0] for [1][2]";
    EXPECT_EQ(LocalizationBuilder(texts, "trade").SetParam(0, 3).SetIcon(1, "hero").SetIcon(0, "gem").Localize(),
        R"(3 times <sprite name="gem"><sprite name="gem"> for <sprite name="hero">[2])")
        << "There is no icon for [2].";
}

TEST(LocalizationBuilder, KeepsPlaceholdersWithoutValue)
{
    const Texts texts;
    EXPECT_EQ(LocalizationBuilder(texts, "gem_singular").Localize(), "{0} gem");
}

}
