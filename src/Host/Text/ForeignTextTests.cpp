#include "Host/Text/ForeignText.h"

#include <gtest/gtest.h>

namespace Host
{

TEST(ForeignText, BecomesOneShortReadableLine)
{
    std::string pile = "Zoe";
    for (int accent = 0; accent < 500; ++accent)
        pile += "\u0301";
    const std::tuple<const char*, std::string, std::string> cases[] = {
        {"a common name", "Ann-Marie 3", "Ann-Marie 3"},
        {"line breaks and tabs", " \n\nAnn\r\n\tLee\u2028\n", "Ann Lee"},
        {"the direction of writing", "\u202eeoZ\u2066\u200f", "eoZ"},
        {"more than three accents on a letter", pile, "Zoe\u0301\u0301\u0301"},
        {"letters that need their accents or joiners", "Nguyễn दिव्या မြို့ می\u200cخواهم 👩\u200d🚀",
            "Nguyễn दिव्या မြို့ می\u200cخواهم 👩\u200d🚀"},
        {"a text without an end", std::string(9'000'000, 'x'), std::string(LongestName, 'x') + "…"},
        {"exactly as long as it may be", std::string(LongestName, 'x') + " \n", std::string(LongestName, 'x')},
        {"damaged bytes", "A\xff\xc3", "A\ufffd\ufffd"},
        {"nothing", "\u200b\n", ""},
    };
    for (const auto& [reason, text, shown] : cases)
        EXPECT_EQ(ToOneLine(text, LongestName), shown) << reason;
}

}
