#include "Host.Qt/Text/WordBreaks.h"

#include <unicode/brkiter.h>

#include <algorithm>
#include <memory>

namespace Host
{

namespace
{

using Breaks = std::unique_ptr<icu::BreakIterator>;

bool IsHangul(QChar letter) { return letter.script() == QChar::Script_Hangul; }
bool IsSign(QChar letter) { return letter.script() == QChar::Script_Han; }
bool IsHiragana(QChar letter) { return letter >= u'\u3041' && letter <= u'\u309F'; }
bool IsKatakana(QChar letter) { return letter >= u'\u30A1' && letter <= u'\u30FE' && letter != u'・'; }
bool IsKana(QChar letter) { return IsHiragana(letter) || IsKatakana(letter); }

// Returns breaks between Japanese phrases, which are words with the particles behind them. Null if the device does not
// support this.
icu::BreakIterator* JapanesePhrases()
{
    UErrorCode error = U_ZERO_ERROR;
    thread_local const Breaks breaks(icu::BreakIterator::createLineInstance("ja@lw=phrase", error));
    return breaks.get();
}

icu::BreakIterator* ChineseWords()
{
    UErrorCode error = U_ZERO_ERROR;
    thread_local const Breaks breaks(icu::BreakIterator::createWordInstance("zh", error));
    return breaks.get();
}

// ICU's dictionary separates some letters that belong together: a verb and its ending (選ぼう, もらおう), or signs
// that follow each other (攻撃速度).
bool IsJapaneseWord(QChar before, QChar letter)
{
    constexpr QStringView EndsOfPhrases = u"はがをのにでとてもるくたば";
    return (IsSign(before) && (IsSign(letter) || IsHiragana(letter))) || (before.isDigit() && IsSign(letter)) ||
           (IsKatakana(before) && IsKatakana(letter)) ||
           (IsHiragana(before) && IsHiragana(letter) && !EndsOfPhrases.contains(before)) ||
           (QStringView(u"てで").contains(before) && letter == u'い'); // 遊んでいる
}

// ICU's dictionary lacks words such as 赛季, 锦标赛 and 代币, and splits them, so that single signs remain. A
// single sign belongs to its neighbours, unless it is a word of its own.
bool IsChineseWord(icu::BreakIterator& words, const QString& text, qsizetype boundary)
{
    constexpr QStringView BeginPhrases =
        u"一两三几多各所替离再在是把被由会能可要有就都也还最更每你我他她它这那和与或并以用给让从到向为对只请不没别";
    constexpr QStringView EndPhrases = u"的了着过时后前中里内吗吧呢";
    const QChar before = text[boundary - 1];
    const QChar letter = text[boundary];
    if (!before.isLetterOrNumber() || !letter.isLetterOrNumber())
        return false;

    const auto place = static_cast<int32_t>(boundary);
    const bool isLoneBefore = IsSign(before) && words.preceding(place) == place - 1;
    const bool isLone = IsSign(letter) && words.following(place) == place + 1;
    return (isLoneBefore || isLone) && !(isLoneBefore && EndPhrases.contains(before)) &&
           !(isLone && BeginPhrases.contains(letter));
}

}

std::vector<qsizetype> FindPlacesInWords(const QString& text)
{
    if (std::ranges::none_of(text, [](QChar letter) { return letter >= u'\u1100'; }))
        return {}; // neither Korean nor Japanese nor Chinese

    const bool isJapanese = std::ranges::any_of(text, IsKana);
    const bool isChinese = !isJapanese && std::ranges::any_of(text, IsSign);
    icu::BreakIterator* breaks = nullptr;
    const icu::UnicodeString shared(false, reinterpret_cast<const char16_t*>(text.utf16()), text.size());
    if (isJapanese || isChinese)
        breaks = isJapanese ? JapanesePhrases() : ChineseWords();
    if (breaks)
        breaks->setText(shared);

    std::vector<qsizetype> places;
    for (qsizetype place = 1; place < text.size(); ++place)
    {
        const QChar before = text[place - 1];
        const QChar letter = text[place];
        if ((IsHangul(before) && IsHangul(letter)) || (isJapanese && IsJapaneseWord(before, letter)) ||
            ((IsSign(letter) || IsKana(letter)) && !before.isSpace() && breaks && !breaks->isBoundary(place)) ||
            (isChinese && breaks && IsChineseWord(*breaks, text, place)))
            places.push_back(place);
    }
    return places;
}

QString JoinAt(const std::vector<qsizetype>& places, QString text)
{
    constexpr QChar WordJoiner = u'\u2060';
    for (auto place = places.rbegin(); place != places.rend(); ++place)
        text.insert(*place, WordJoiner);
    return text;
}

}
