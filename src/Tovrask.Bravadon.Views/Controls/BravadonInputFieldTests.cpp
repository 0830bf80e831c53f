#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

// An input method composes Chinese, Japanese and Korean texts. The player sees such a text before it is confirmed.
void SendText(QQuickItem& input, const QString& composed, const QString& confirmed)
{
    QInputMethodEvent event(composed, {});
    event.setCommitString(confirmed);
    QCoreApplication::sendEvent(&input, &event);
}

struct TypingCase
{
    const char* name;
    BravadonInputFieldComponentArgs rules;
    const char* typed;
    const char* accepted;
};

class InputFieldTest : public testing::Test
{
protected:
    void ExpectAccepted(const std::vector<TypingCase>& cases)
    {
        for (const auto& [name, rules, typed, accepted] : cases)
        {
            field.ClearInputField();
            field.InitializeInputField(rules);
            Type(typed);
            EXPECT_EQ(field.GetInputFieldText(), accepted) << name;
            EXPECT_EQ(input.property("text").toString(), accepted) << name;
        }
    }

    void Type(const QString& text) { SendText(input, /*composed=*/"", /*confirmed=*/text); }
    void Compose(const QString& text) { SendText(input, /*composed=*/text, /*confirmed=*/""); }

    Host::Testing::TestStage test;
    BravadonInputFieldComponent& field = test.Load<BravadonInputFieldComponent>(R"(
        import Host.Qt
        import QtQuick
        import Tovrask.Bravadon.Views
        BravadonInputFieldComponent { inputField: input; touchArea: area; PointerArea { id: area } TextInput { id: input } })");
    QQuickItem& input = *field.property("inputField").value<QQuickItem*>();
};

TEST_F(InputFieldTest, AcceptsOnlyAllowedCharacters)
{
    ExpectAccepted({
        // name, rules, typed text, accepted text
        {"Latin and Cyrillic letters, and digits", {}, "a -'+😀éж7α", "aéж7"},
        {"single spaces between words", {.AllowWhiteSpace = true}, " a  b ", "a b "},
        {"punctuation of any script, but no symbol", {.AllowPunctuation = true}, "a。<b>!", "a。b!"},
    });
}

TEST_F(InputFieldTest, EastAsianLettersHalveTheLimit)
{
    ExpectAccepted({
        // name, rules, typed text, accepted text
        {"without East Asian letters, the whole limit counts", {.Limit = 4}, "abcdef", "abcd"},
        {"half of 7 is rounded down to 3", {.Limit = 7}, "アa한bc", "アa한"},
        {"an East Asian letter behind the halved limit removes nothing", {.Limit = 7}, "abcde漢f", "abcde漢"},
    });
}

TEST_F(InputFieldTest, ComposedTextIsReportedBeforeItIsConfirmed)
{
    std::vector<std::string> changes;
    field.OnValueChanged.Add([&](const std::string& text) { changes.push_back(text); });
    field.InitializeInputField({.Limit = 6});
    Type("a");
    Compose("ni-"); // The hyphen is not allowed.
    Compose("你好");
    Compose("你好吗哈"); // The last two letters are beyond the limit, so nothing changes.
    EXPECT_EQ(changes, (std::vector<std::string>{"a", "ani", "a你好"}));
    EXPECT_EQ(field.CharacterLimit(), 3) << "Chinese letters halve the limit.";

    Type("你好"); // confirms the composed text
    EXPECT_EQ(field.GetInputFieldText(), "a你好");
}

TEST_F(InputFieldTest, ClearingRemovesTheComposedText)
{
    Compose("你");
    EXPECT_EQ(field.GetInputFieldText(), "你");
    field.ClearInputField();
    EXPECT_EQ(input.property("displayText").toString(), "");
    EXPECT_EQ(field.GetInputFieldText(), "");
}

TEST_F(InputFieldTest, TypingInTheMiddleKeepsTheRest)
{
    std::vector<std::string> changes;
    field.OnValueChanged.Add([&](const std::string& text) { changes.push_back(text); });
    field.InitializeInputField({.Limit = 10});
    field.SetText("Sir Bo");
    input.setProperty("cursorPosition", 5); // before the last letter
    Type("?");                              // not allowed
    Type("rav");
    QMetaObject::invokeMethod(&input, "select", Q_ARG(int, 0), Q_ARG(int, 3)); // "Sir"
    Type("Dames");                                                             // The last letter is beyond the limit.
    EXPECT_EQ(changes, (std::vector<std::string>{"Sir Bo", "Sir Bravo", "Dame Bravo"}));
}

using InputFieldTemplateTest = ViewTest;

TEST_F(InputFieldTemplateTest, FirstTypedTextReplacesTheSuggestedName)
{
    auto& field = Create<BravadonInputFieldComponent>(AssetReference("views/Controls/InputField"));
    field.setProperty("isReplacedByTyping", true);
    QQuickItem& input = *field.property("inputField").value<QQuickItem*>();

    field.SetText("Player");
    field.SelectInputField();
    // The player composes two Korean characters.
    for (const char* composed : {"ㅎ", "하", "한"})
        SendText(input, composed, /*confirmed=*/"");
    EXPECT_EQ(input.property("displayText").toString(), "한") << "The character is not confirmed yet.";
    SendText(input, /*composed=*/"ㄱ", /*confirmed=*/"한"); // The next character begins.
    SendText(input, /*composed=*/"", /*confirmed=*/"국");
    EXPECT_EQ(field.GetInputFieldText(), "한국");

    input.setFocus(false); // The field loses the focus for a moment.
    field.SelectInputField();
    SendText(input, /*composed=*/"", /*confirmed=*/"인");
    EXPECT_EQ(field.GetInputFieldText(), "한국인") << "The player's own text is not replaced.";
}

}

}
