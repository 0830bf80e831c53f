#include "Tovrask.Bravadon.Views/Controls/BravadonInputFieldComponent.h"
#include "Tovrask.Bravadon.Views/Testing/ViewTest.h"

namespace Tovrask::Bravadon::Views
{

namespace
{

class InputField : public testing::Test
{
protected:
    void Type(const QString& text)
    {
        QInputMethodEvent typing;
        typing.setCommitString(text);
        QCoreApplication::sendEvent(&input, &typing);
    }

    Host::Testing::TestStage test;
    BravadonInputFieldComponent& field = test.Load<BravadonInputFieldComponent>(R"(
        import Host.Qt
        import QtQuick
        import Tovrask.Bravadon.Views
        BravadonInputFieldComponent { inputField: input; touchArea: area; PointerArea { id: area } TextInput { id: input } })");
    QQuickItem& input = *field.property("inputField").value<QQuickItem*>();
};

TEST_F(InputField, TakesOnlyWhatItsRulesAllow)
{
    const std::tuple<const char*, BravadonInputFieldComponentArgs, const char*, const char*> cases[] = {
        {"a name has letters and digits only", {}, "a -'+😀éж7α", "aéж7"},
        {"it stops at the limit", {.Limit = 4}, "abcdef", "abcd"},
        {"East Asian letters halve the limit", {.Limit = 7}, "アa한bc", "アa한"},
        {"a lowered limit cuts nothing", {.Limit = 7}, "abcde漢f", "abcde漢"},
        {"single blanks between words", {.AllowWhiteSpace = true}, " a  b ", "a b "},
        {"punctuation of any script, but no symbol", {.AllowPunctuation = true}, "a。<b>!", "a。b!"},
    };
    for (const auto& [name, rules, typed, expected] : cases)
    {
        field.ClearInputField();
        field.InitializeInputField(rules);
        Type(typed);
        EXPECT_EQ(field.GetInputFieldText(), expected) << name;
        EXPECT_EQ(input.property("text").toString(), expected) << name;
    }
}

TEST_F(InputField, WhatIsStillComposedCountsAlready)
{
    std::vector<std::string> changes;
    field.OnValueChanged.Add([&](const std::string& text) { changes.push_back(text); });
    field.InitializeInputField({.Limit = 6});
    Type("a");
    for (const char* composed : {"ni-", "你好", "你好吗哈"})
    {
        QInputMethodEvent composing(composed, {});
        QCoreApplication::sendEvent(&input, &composing);
    }
    EXPECT_EQ(changes, (std::vector<std::string>{"a", "ani", "a你好"}));
    EXPECT_EQ(field.CharacterLimit(), 3);

    Type("你好");
    EXPECT_EQ(field.GetInputFieldText(), "a你好");

    QInputMethodEvent composing("你", {});
    field.ClearInputField();
    QCoreApplication::sendEvent(&input, &composing);
    field.ClearInputField();
    EXPECT_EQ(input.property("displayText").toString(), "");
    EXPECT_EQ(field.GetInputFieldText(), "");
}

TEST_F(InputField, EditsInTheMiddleLeaveTheRestAsItIs)
{
    std::vector<std::string> changes;
    field.OnValueChanged.Add([&](const std::string& text) { changes.push_back(text); });
    field.InitializeInputField({.Limit = 8});
    field.SetText("Sir Bo");
    input.setProperty("cursorPosition", 5);
    Type("?");
    Type("rave");
    QMetaObject::invokeMethod(&input, "select", Q_ARG(int, 0), Q_ARG(int, 3));
    Type("Dame");
    EXPECT_EQ(changes, (std::vector<std::string>{"Sir Bo", "Sir Brao", "Dam Brao"}));
}

TEST_F(ViewTest, ANameIsReplacedByWhatIsTypedFirst)
{
    auto& field = Create<BravadonInputFieldComponent>(AssetReference("views/Controls/InputField"));
    field.setProperty("isReplacedByTyping", true);
    QQuickItem& input = *field.property("inputField").value<QQuickItem*>();
    const auto send = [&](const QString& composed, const QString& confirmed)
    {
        QInputMethodEvent event(composed, {});
        event.setCommitString(confirmed);
        QCoreApplication::sendEvent(&input, &event);
    };
    const auto look = [&](bool isHere)
    {
        input.setFocus(isHere);
        if (isHere)
            field.SelectInputField();
    };

    field.SetText("Player");
    look(true);
    for (const char* composed : {"ㅎ", "하", "한"})
        send(composed, "");
    EXPECT_EQ(input.property("displayText").toString(), "한") << "The character is not complete yet.";
    send("ㄱ", "한"); // One syllable is confirmed and the next one begins.
    send("", "국");
    EXPECT_EQ(field.GetInputFieldText(), "한국");

    look(false); // The field loses the focus for a moment.
    look(true);
    send("", "인");
    EXPECT_EQ(field.GetInputFieldText(), "한국인");
}

}

}
