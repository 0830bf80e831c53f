#include "Host.Qt/Text/WordBreaks.h"

#include <unicode/brkiter.h>

#include <algorithm>
#include <memory>

namespace Host
{

namespace
{

using Breaks = std::unique_ptr<icu::BreakIterator>;

enum class Language
{
    Japanese,
    Chinese,
    Other // for example Korean
};

bool IsHangul(QChar letter) { return letter.script() == QChar::Script_Hangul; }
bool IsSign(QChar letter) { return letter.script() == QChar::Script_Han; }
bool IsHiragana(QChar letter) { return letter >= u'\u3041' && letter <= u'\u309F'; }
bool IsKatakana(QChar letter) { return letter >= u'\u30A1' && letter <= u'\u30FE' && letter != u'・'; }
bool IsKana(QChar letter) { return IsHiragana(letter) || IsKatakana(letter); }

Language LanguageOf(const QString& text)
{
    if (std::ranges::any_of(text, IsKana))
        return Language::Japanese;
    return std::ranges::any_of(text, IsSign) ? Language::Chinese : Language::Other;
}

// Returns breaks between Japanese phrases, which are words with the particles behind them. Null if the device does not
// support this.
icu::BreakIterator* JapanesePhrases()
{
    UErrorCode error = U_ZERO_ERROR; // not checked, because ICU returns null in case of an error
    thread_local const Breaks breaks(icu::BreakIterator::createLineInstance("ja@lw=phrase", error));
    return breaks.get();
}

// Null if the device lacks the dictionary.
icu::BreakIterator* ChineseWords()
{
    UErrorCode error = U_ZERO_ERROR; // not checked, because ICU returns null in case of an error
    thread_local const Breaks breaks(icu::BreakIterator::createWordInstance("zh", error));
    return breaks.get();
}

// Returns null for other languages, and if the device lacks the dictionary.
icu::BreakIterator* DictionaryOf(Language language)
{
    if (language == Language::Japanese)
        return JapanesePhrases();
    return language == Language::Chinese ? ChineseWords() : nullptr;
}

// Returns true if a polite word such as お試し or ご自身 begins here. ICU's dictionary would separate its first letter
// from the rest.
bool BeginsPoliteWord(const QString& text, qsizetype place)
{
    return QStringView(u"おご").contains(text[place]) && place + 1 < text.size() && IsSign(text[place + 1]);
}

// Returns true for a sign without another sign or a digit beside it, such as 戦 in ランク戦.
bool IsSingleSign(const QString& text, qsizetype place)
{
    const auto isSignOrDigit = [&](qsizetype index)
    { return index >= 0 && index < text.size() && (IsSign(text[index]) || text[index].isDigit()); };
    return IsSign(text[place]) && !isSignOrDigit(place - 1) && !isSignOrDigit(place + 1);
}

// Returns true if no line may break before this letter of a Japanese text. ICU's dictionary separates some letters that
// belong together.
bool StaysTogetherInJapanese(const QString& text, qsizetype place)
{
    constexpr QStringView EndsOfPhrases = u"はがをのにでとてもるくたば";
    constexpr QStringView EndsOfStems = u"えきけしせちびみりれ";
    const QChar before = text[place - 1];
    const QChar letter = text[place];
    const bool isBehindStem = place >= 2 && IsSign(text[place - 2]) && EndsOfStems.contains(before);
    return (IsSign(before) && IsSign(letter)) ||                                            // 攻撃速度
           (IsSign(before) && IsHiragana(letter)) ||                                        // 選ぼう
           (isBehindStem && IsSign(letter)) ||                                              // 引き直す
           BeginsPoliteWord(text, place - 1) ||                                             // お試し
           (before == u'%' && IsHiragana(letter)) ||                                        // 5%の
           (IsKatakana(before) && (IsKatakana(letter) || IsHiragana(letter))) ||            // トークンに
           (IsKatakana(before) && IsSingleSign(text, place)) ||                             // ランク戦
           (IsSingleSign(text, place - 1) && IsKatakana(letter)) ||                         // 全ティア
           (IsHiragana(before) && IsHiragana(letter) && !EndsOfPhrases.contains(before)) || // もらおう
           (QStringView(u"てで").contains(before) && QStringView(u"いく").contains(letter)); // 遊んでいる, 見てください
}

// Returns the index of this letter in a term of the game that ICU's dictionary splits into two words. Returns -1 if the
// letter does not belong to such a term.
qsizetype PlaceInChineseTerm(const QString& text, qsizetype place)
{
    for (const QStringView term : {u"攻击速度", u"最大生命值", u"最大法力值"})
    {
        const qsizetype index = term.indexOf(text[place]);
        if (index >= 0 && index <= place && QStringView(text).sliced(place - index).startsWith(term))
            return index;
    }
    return -1;
}

// ICU's dictionary lacks words such as 赛季, 锦标赛 and 代币, and splits them, so that single signs remain. A
// single sign belongs to its neighbours, unless it is a word of its own.
bool StaysTogetherInChinese(icu::BreakIterator& words, const QString& text, qsizetype boundary)
{
    constexpr QStringView BeginPhrases =
        u"一两三几多各所替离再在是把被由会能可要有就都也还最更每你我他她它这那和与或并以用给让从到向为对只请不没别";
    constexpr QStringView EndPhrases = u"的了着过时后前中里内值吗吧呢";
    const QChar before = text[boundary - 1];
    const QChar letter = text[boundary];
    if (!letter.isLetterOrNumber())
        return false;

    const auto place = static_cast<int32_t>(boundary);
    const bool isBeforeAlone = IsSign(before) && words.preceding(place) == place - 1;
    const bool isLetterAlone = IsSign(letter) && words.following(place) == place + 1;
    if (before == u'%')
        return isLetterAlone && EndPhrases.contains(letter); // 5%的
    if (!before.isLetterOrNumber())
        return false;

    const bool endsPhrase = isBeforeAlone && EndPhrases.contains(before);
    const bool beginsPhrase = isLetterAlone && BeginPhrases.contains(letter);
    return (isBeforeAlone || isLetterAlone) && !endsPhrase && !beginsPhrase;
}

// Returns true if the letter at `place` belongs to the same word as the letter before it. `dictionary` may be null.
bool IsInWord(const QString& text, qsizetype place, Language language, icu::BreakIterator* dictionary)
{
    const QChar before = text[place - 1];
    const QChar letter = text[place];
    if (IsHangul(before) && IsHangul(letter))
        return true;
    if (before.isDigit() && IsSign(letter)) // 3回, 11小时
        return true;
    if (language == Language::Japanese && BeginsPoliteWord(text, place))
        return false;
    if (language == Language::Japanese && StaysTogetherInJapanese(text, place))
        return true;
    if (language == Language::Chinese && PlaceInChineseTerm(text, place) >= 0)
        return PlaceInChineseTerm(text, place) > 0;
    if (!dictionary)
        return false;

    const bool isInKnownWord =
        (IsSign(letter) || IsKana(letter)) && !before.isSpace() && !dictionary->isBoundary(static_cast<int32_t>(place));
    return isInKnownWord || (language == Language::Chinese && StaysTogetherInChinese(*dictionary, text, place));
}

}

std::vector<qsizetype> FindPlacesInWords(const QString& text)
{
    if (std::ranges::none_of(text, [](QChar letter) { return letter >= u'\u1100'; }))
        return {}; // neither Korean nor Japanese nor Chinese

    const Language language = LanguageOf(text);
    icu::BreakIterator* dictionary = DictionaryOf(language);
    // Refers to the letters of `text`, without a copy.
    const icu::UnicodeString sharedText(
        /*isTerminated=*/false, reinterpret_cast<const char16_t*>(text.utf16()), text.size());
    if (dictionary)
        dictionary->setText(sharedText);

    std::vector<qsizetype> places;
    for (qsizetype place = 1; place < text.size(); ++place)
    {
        if (IsInWord(text, place, language, dictionary))
            places.push_back(place);
    }
    return places;
}

QString JoinAt(const std::vector<qsizetype>& places, QString text)
{
    constexpr QChar WordJoiner = u'\u2060';
    // The last place comes first, because each insertion moves the letters behind it.
    for (auto place = places.rbegin(); place != places.rend(); ++place)
        text.insert(*place, WordJoiner);
    return text;
}

}
