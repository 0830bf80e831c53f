#pragma once

#include "Base/Task.h"

#include <optional>
#include <string>
#include <vector>

namespace Tovrask::ScreenshotTools
{

struct ScreenshotAspectRatio
{
    ScreenshotAspectRatio(float x, float y);

    float X;
    float Y;
    std::string Name; // "9:18.5"
};

struct ScreenshotLanguage
{
    std::string LanguageCode;
};

// ScreenshotTaker uses this interface and ILanguageSetter to change the screen before a screenshot.
class IAspectRatioSetter
{
public:
    virtual ~IAspectRatioSetter() = default;

    // empty if the real screen's aspect ratio is in use
    virtual std::optional<ScreenshotAspectRatio> GetCurrentAspectRatio() const = 0;
    virtual void SetCurrentAspectRatio(const std::optional<ScreenshotAspectRatio>& aspectRatio) = 0;
};

class ILanguageSetter
{
public:
    virtual ~ILanguageSetter() = default;

    virtual ScreenshotLanguage GetCurrentLanguage() const = 0;
    virtual void SetCurrentLanguage(const ScreenshotLanguage& language) = 0;
};

// Saves pictures of the whole window in the folder "Screenshots", for example "14.05.09-en-9.21.png". The name begins
// with the given prefix, or with the time. To save pictures in other aspect ratios, set AspectRatioSetter. To save them
// in other languages, set both setters.
class ScreenshotTaker : public TaskOwner
{
public:
    std::shared_ptr<IAspectRatioSetter> AspectRatioSetter;
    std::shared_ptr<ILanguageSetter> LanguageSetter;

    Task<> TakeScreenshotAsync(std::string fileNamePrefix = {});

    // Takes one screenshot for each aspect ratio, and does this in each language if languages are given. Afterwards,
    // the old settings are restored, even after an error.
    Task<> TakeScreenshotAsync(std::vector<ScreenshotAspectRatio> aspectRatios, std::string fileNamePrefix = {});
    Task<> TakeScreenshotAsync(std::vector<ScreenshotLanguage> languages,
        std::vector<ScreenshotAspectRatio> aspectRatios, std::string fileNamePrefix = {});

    static std::string GetFileName(
        const std::string& prefix, const ScreenshotLanguage& language, const ScreenshotAspectRatio& aspectRatio);

private:
    ScreenshotLanguage CurrentLanguage() const;
    ScreenshotAspectRatio CurrentAspectRatio() const;
    Task<> TakeScreenshot(std::string fileName);
};

struct ScreenshotRepository
{
    static std::string DirectoryPath();
    static void SaveScreenshot(const std::string& fileName, std::string_view bytes);
    static void DeleteAllScreenshots();
};

}
