#include "Host.Qt/Testing/TestStage.h"
#include "Host.Qt/Text/GlyphGradient.h"
#include "Host.Qt/Text/TextComponent.h"

#include <gtest/gtest.h>

using namespace Host;
using Host::Testing::PackBundle;
using Host::Testing::TestStage;

TEST(TextComponent, HeightAtPredictsTheHeightAfterWrapping)
{
    TestStage test;
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { text: 'one two three four'; wraps: true }");
    const double line = text.height();
    const double widthOfTwoLines = text.width() * 0.6;

    EXPECT_NEAR(text.HeightAt(text.width()), line, 1);
    EXPECT_NEAR(text.HeightAt(widthOfTwoLines), 2 * line, 4);
    EXPECT_EQ(text.height(), line) << "HeightAt must not change the text.";

    text.setWidth(widthOfTwoLines);
    EXPECT_NEAR(text.height(), 2 * line, 4);
    text.SetText("one");
    EXPECT_NEAR(text.HeightAt(widthOfTwoLines), line, 1) << "A short text needs only one line.";
    EXPECT_EQ(text.height(), line);
}

TEST(TextComponent, ALineIsHigherThanItsLetters)
{
    TestStage test;
    const auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { text: 'one' }");
    EXPECT_EQ(text.LetterSize(), 32) << "the default size";
    EXPECT_GT(text.height(), 32);
}

TEST(TextComponent, LeavesNoWordAloneBelowCentredLines)
{
    TestStage test;
    auto& text = test.Load<TextComponent>(
        "import Host.Qt\n TextComponent { text: 'four words and more'; wraps: true; alignment: Qt.AlignHCenter }");
    const double whole = text.width();
    text.setWidth(whole * 0.9); // Only the last word does not fit into the first line.
    EXPECT_LT(text.WrittenSize().width(), whole * 0.7) << "Both lines have two words.";
    EXPECT_NEAR(text.height(), text.HeightAt(whole * 0.9), 1) << "The text needs no additional line.";
}

TEST(TextComponent, KeepsWordsWholeInLanguagesWithoutSpaces)
{
    TestStage test;
    // Each text has seven letters. A line may only end after the third or fourth letter.
    for (const char* words : {"勝利のトークン", "황금 토큰상점", "さらに攻撃速度", "きみが決めよう",
             "味方を<b>決</b>めよう", "祝你们一帆风顺", "精彩的排位赛季", "ずっと見ている", "すぐに見てくる",
             "あしたはお試し", "さらに引き直す", "勇士的攻击速度", "还剩下12小时"})
    {
        auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { wraps: true }");
        text.SetText(words);
        const double whole = text.implicitWidth();
        text.setWidth(whole * 0.8); // enough for five letters
        EXPECT_LT(text.WrittenSize().width(), whole * 0.65)
            << words << ": the longer line has four of the seven letters";
    }
}

TEST(TextComponent, ReportsEachChangeOnce)
{
    TestStage test;
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { text: 'old' }");
    int changes = 0;
    text.OnTextChanged.Add([&] { ++changes; });
    text.SetText("new");
    text.SetText("new");
    EXPECT_EQ(changes, 1);
}

TEST(TextComponent, ReportsTapsOnLinks)
{
    TestStage test;
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent {}");
    text.SetText("<link=\"terms & more\">terms</link>");
    std::string tappedLinks;
    text.OnLinkClicked.Add([&](const std::string& link) { tappedLinks += link; });
    test.Tap(text);
    EXPECT_EQ(tappedLinks, "terms & more");
}

constexpr const char* CyanSquare =
    "<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 9 9'><path fill='#0ff' d='M0 0H9V9H0Z'/></svg>";

TEST(TextComponent, ShrinksWithItsSprites)
{
    const QTemporaryDir folder;
    TestStage test;
    const auto bundle = test.bundles.Open(PackBundle(folder, {{"sprites/text/gem.svg", CyanSquare}}));
    auto& text = test.Load<TextComponent>(
        "import Host.Qt\n TextComponent { shrinks: true; text: '<sprite name=gem> one two three four' }");
    const double whole = text.implicitWidth();
    for (const double share : {0.7, 0.6, 0.9})
    {
        text.setWidth(whole * share);
        EXPECT_LE(text.WrittenSize().width(), text.width() + 1) << share;
        EXPECT_GT(text.WrittenSize().width(), text.width() * 0.85)
            << share << ": the text is not smaller than necessary";
    }
}

TEST(TextComponent, LeavesRoomForSprites)
{
    const QTemporaryDir folder;
    TestStage test;
    const auto bundle = test.bundles.Open(PackBundle(folder, {{"sprites/text/gem.svg", CyanSquare}}));
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { text: 'II' }");
    const double widthOfLetters = text.implicitWidth();
    text.SetText("I<sprite name=gem>I");
    EXPECT_GT(text.implicitWidth(), widthOfLetters + text.LetterSize())
        << "The sprite is a square that is higher than the letters. It must not cover them.";
}

TEST(TextComponent, DrawsColoursSpritesAndOutlines)
{
    const QTemporaryDir folder;
    TestStage test;
    const auto bundle = test.bundles.Open(PackBundle(folder, {{"sprites/text/gem.svg", CyanSquare}}));

    const std::tuple<const char*, const char*, QColor> cases[] = {
        {"the colour of the whole text", "color: 'red'; text: 'A'", Qt::red},
        {"a part with its own colour", "color: 'red'; text: 'A <color=#00FF00FF>B</color>'", Qt::green},
        {"a colour next to another font size", "color: 'red'; text: '<size=20>A</size> <color=blue>B</color>'",
            Qt::blue},
        {"a sprite", "text: 'A <sprite name=gem>'", Qt::cyan},
        {"an outline", "text: 'A'; outlineWidth: 6; outlineColor: 'magenta'", Qt::magenta},
    };
    for (const auto& [name, properties, expected] : cases)
    {
        auto& text = test.Load<TextComponent>(
            (std::string("import Host.Qt\n TextComponent { font.pixelSize: 80; font.bold: true; ") + properties + "}")
                .c_str());
        const QImage picture = test.stage.Picture();
        int pixels = 0;
        for (int x = 0; x < picture.width(); ++x)
            pixels += picture.pixelColor(x, /*y=*/50) == expected; // This row of pixels crosses the letters.
        EXPECT_GT(pixels, 5) << name;
        text.Destroy();
    }
}

// Returns the colours of the letters from left to right, for example "red blue red ". Only red and blue count.
static std::string RedAndBlueLetters(const TestStage& test)
{
    const QImage picture = test.stage.Picture();
    std::string seen;
    for (int x = 0; x < picture.width(); ++x)
    {
        const QColor color = picture.pixelColor(x, /*y=*/50); // This row of pixels crosses the letters.
        const bool isPure = color.green() < 10 && std::max(color.red(), color.blue()) > 180;
        const char* name = color.red() > 180 ? "red " : "blue ";
        if (isPure && !seen.ends_with(name))
            seen += name;
    }
    return seen;
}

// The gradient's colours are multiplied by magenta. So yellow becomes red, and cyan becomes blue.
static const char* const FromRedToBlue = R"(import Host.Qt
    TextComponent {
        font.pixelSize: 80; font.bold: true; color: 'magenta'; text: 'HOH'
        GlyphGradient { direction: GlyphGradient.Horizontal; color1: 'yellow'; color2: 'cyan' }
    })";

TEST(TextComponent, AGlyphGradientStartsAgainInEachLetter)
{
    TestStage test;
    test.Load<TextComponent>(FromRedToBlue);
    EXPECT_EQ(RedAndBlueLetters(test), "red blue red blue red blue ");
}

TEST(TextComponent, FollowsANewColourOfItsGradient)
{
    TestStage test;
    const auto& text = test.Load<TextComponent>(FromRedToBlue);
    EXPECT_TRUE(RedAndBlueLetters(test).starts_with("red "));                // also draws the text with its old colours
    text.findChild<GlyphGradient*>()->setProperty("color1", QColor("cyan")); // becomes blue
    EXPECT_EQ(RedAndBlueLetters(test), "blue ");
}

TEST(TextComponent, IsDrawnWhereItIsAligned)
{
    TestStage test;
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { width: 300; height: 300; "
                                          "font { pixelSize: 80; bold: true } color: 'red'; text: 'I' }");
    // Returns in which third of the text's width and height the letter is. The first third has the number 0.
    const auto placeOfLetter = [&]
    {
        const QImage picture = test.stage.Picture();
        QRect letter;
        for (int y = 0; y < 300; y += 5) // Every fifth row is enough.
        {
            for (int x = 0; x < 300; ++x)
                if (picture.pixelColor(x, y) == Qt::red)
                    letter |= QRect(x, y, 1, 1);
        }
        return std::pair(letter.center().x() / 100, letter.center().y() / 100);
    };
    for (const bool wraps : {false, true})
    {
        SCOPED_TRACE(wraps ? "with line breaks" : "without line breaks");
        text.setProperty("wraps", wraps);
        text.SetAlignment(Qt::AlignLeft | Qt::AlignTop);
        EXPECT_EQ(placeOfLetter(), std::pair(0, 0));
        text.SetAlignment(Qt::AlignCenter);
        EXPECT_EQ(placeOfLetter(), std::pair(1, 1));
        text.SetAlignment(Qt::AlignRight | Qt::AlignBottom);
        EXPECT_EQ(placeOfLetter(), std::pair(2, 2));
    }
}

TEST(TextComponent, FollowsItsTextAndColour)
{
    TestStage test;
    auto& text = test.Load<TextComponent>(
        "import Host.Qt\n TextComponent { font { pixelSize: 80; bold: true } color: 'red'; text: 'I' }");
    EXPECT_EQ(RedAndBlueLetters(test), "red ");
    text.SetColor(Qt::blue);
    EXPECT_EQ(RedAndBlueLetters(test), "blue ");
    text.SetText("I <color=red>I</color>");
    EXPECT_EQ(RedAndBlueLetters(test), "blue red ");
    text.SetText("");
    EXPECT_EQ(RedAndBlueLetters(test), "");
}

// Draws a bold horizontal stroke and returns its thickness in pixels.
static int ThicknessOfBoldStroke(TestStage& test, int fontSize)
{
    const QString source =
        "import Host.Qt\n TextComponent { font { bold: true; pixelSize: %1 } color: 'magenta'; text: '一' }";
    auto& text = test.Load<TextComponent>(source.arg(fontSize).toUtf8());
    const QImage picture = test.stage.Picture();
    int pixels = 0;
    for (int y = 0; y < text.height(); ++y)
        pixels += picture.pixelColor(fontSize / 2, y) == QColor(Qt::magenta);
    text.Destroy();
    return pixels;
}

// If a font has no bold letters, Qt itself makes its letters bold only below 64 pixels.
TEST(TextComponent, LargeTextIsBoldInAThinFont)
{
    TestStage test;
    EXPECT_GT(ThicknessOfBoldStroke(test, /*fontSize=*/90), ThicknessOfBoldStroke(test, /*fontSize=*/60) * 1.2)
        << "The strokes must grow with the letters.";
}

TEST(TextComponent, IsCutOffUnlessItFitsOrShrinks)
{
    TestStage test;
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"a long line", "width: 200", true},
        {"a long line that shrinks", "width: 200; shrinks: true", false},
        {"a line that would be unreadable if it shrank enough", "width: 60; shrinks: true", true},
        {"too many lines", "width: 200; height: 60; wraps: true", true},
        {"too many lines that shrink", "width: 200; height: 60; wraps: true; shrinks: true", false},
    };
    for (const auto& [name, properties, isCutOff] : cases)
    {
        const std::string source = "import Host.Qt\n TextComponent { text: 'one two three four five six'; ";
        EXPECT_EQ(test.Load<TextComponent>((source + properties + "}").c_str()).IsCutOff(), isCutOff) << name;
    }
}

TEST(TextComponent, ALineIsSplitBeforeItBecomesTooSmallToRead)
{
    TestStage test;
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { width: 170; shrinks: true }");
    text.SetText("one two");
    const double line = text.height();
    const std::tuple<const char*, const char*, bool> cases[] = {
        {"smaller letters are enough", "one two three", false},
        {"the letters would be too small", "one two three four five", true},
        {"a single word cannot be split", "Dawnsprinterling", false},
    };
    for (const auto& [name, words, isSplit] : cases)
    {
        text.SetText(words);
        EXPECT_GE(text.LetterSize(), TextComponent::ReadableSize) << name;
        const bool hasTwoLines = text.WrittenSize().height() > text.LetterSize() * 2;
        EXPECT_EQ(hasTwoLines, isSplit) << name;
        EXPECT_LE(text.WrittenSize().width(), 170 + 1) << name;
        EXPECT_EQ(text.height(), line) << name << ": the items below the text keep their place";
    }
}

// Names of other players, for example, can be too long for any size.
TEST(TextComponent, AVeryLongLineIsCutAtItsWidth)
{
    TestStage test;
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { width: 120; shrinks: true }");
    for (const char* letter : {"W", "名", "\U0001F451"})
    {
        std::string name;
        for (int i = 0; i < 40; i++)
            name += letter;
        text.SetText(name);
        EXPECT_GT(text.WrittenSize().width(), 100) << letter;
        EXPECT_LE(text.WrittenSize().width(), 120) << letter;
        EXPECT_TRUE(text.IsCutOff()) << letter;
    }
}

TEST(TextComponent, ACutLineKeepsTheSpaceBetweenTwoColours)
{
    TestStage test;
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { width: 120; shrinks: true }");
    const std::string letters(40, 'W');
    text.SetText("one " + letters);
    const double width = text.WrittenSize().width();
    text.SetText("one<color=red> " + letters + "</color>");
    EXPECT_EQ(text.WrittenSize().width(), width) << "The colour does not change the width.";
}

// A text with room for 120 x 180 units.
constexpr const char* SmallText =
    "import Host.Qt\n TextComponent { font.pixelSize: 24; width: 120; height: 180; wraps: true; shrinks: true }";

TEST(TextComponent, ShrinksBeforeItBreaksAWord)
{
    TestStage test;
    auto& text = test.Load<TextComponent>(SmallText);
    text.SetText("I");
    const double fullSize = text.LetterSize();
    const double fullLine = text.WrittenSize().height();
    const std::tuple<const char*, const char*, int> cases[] = {
        {"a name that is a little too wide takes one line", "Dawnsprinter", 1},
        {"two such names take two lines", "Dawnsprinter Dawnsprinter", 2},
    };
    for (const auto& [name, content, lines] : cases)
    {
        text.SetText(content);
        EXPECT_LT(text.LetterSize(), fullSize) << name;
        const double smallerLine = fullLine * text.LetterSize() / fullSize;
        EXPECT_NEAR(text.WrittenSize().height(), lines * smallerLine, 1) << name;
        EXPECT_LE(text.WrittenSize().width(), text.width() + 1) << name;
        EXPECT_GT(text.WrittenSize().width(), text.width() * 0.85)
            << name << ": the text is not smaller than necessary";
    }
}

TEST(TextComponent, BreaksAWordThatIsTooWideInEverySize)
{
    TestStage test;
    auto& text = test.Load<TextComponent>(SmallText);
    text.SetText("I");
    const double fullLine = text.WrittenSize().height();
    text.SetText(std::string(60, 'W'));
    EXPECT_LE(text.WrittenSize().width(), text.width() + 1);
    EXPECT_LE(text.WrittenSize().height(), text.height());
    EXPECT_GT(text.WrittenSize().height(), text.height() - fullLine) << "The broken word fills the height.";
}

TEST(TextComponent, LeavesNoGapBelowSmallerLetters)
{
    TestStage test;
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { font.pixelSize: 32; width: 170; "
                                          "wraps: true; shrinks: true; text: 'one Dawnsprinterling' }");
    EXPECT_LT(text.LetterSize(), 32) << "The letters shrink because of the long word.";
    EXPECT_EQ(text.height(), text.WrittenSize().height());
}

// A text that is higher than the window only has pictures of the visible lines.
TEST(TextComponent, ALongTextShowsItsEndAfterScrolling)
{
    TestStage test;
    auto& text = test.Load<TextComponent>("import Host.Qt\n TextComponent { font.pixelSize: 80 }");
    text.SetText("I");
    const double line = text.height();
    text.SetText(std::string(100, '\n') + "<color=red>I</color>");
    test.stage.Picture(); // shows the first lines

    text.setY(line - text.height()); // moves the last line to the top of the window
    const QImage picture = test.stage.Picture();
    const QPoint middleOfLetter(static_cast<int>(text.width() / 2), static_cast<int>(line / 2));
    EXPECT_EQ(picture.pixelColor(middleOfLetter), Qt::red);
}
