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

// How the game changes what is photographed. Both act at once; the next picture shows it.
class IAspectRatioSetter
{
public:
    virtual ~IAspectRatioSetter() = default;

    virtual std::optional<ScreenshotAspectRatio> GetCurrentAspectRatio() const = 0; // None: the real screen.
    virtual void SetCurrentAspectRatio(const std::optional<ScreenshotAspectRatio>& aspectRatio) = 0;
};

class ILanguageSetter
{
public:
    virtual ~ILanguageSetter() = default;

    virtual ScreenshotLanguage GetCurrentLanguage() const = 0;
    virtual void SetCurrentLanguage(const ScreenshotLanguage& language) = 0;
};

// Writes pictures of the whole window into the folder "Screenshots", such as "14.05.09-en-9.21.png". The name begins
// with a prefix, or the time. Without setters it takes the screen only as it is.
class ScreenshotTaker : public TaskOwner
{
public:
    std::shared_ptr<IAspectRatioSetter> AspectRatioSetter;
    std::shared_ptr<ILanguageSetter> LanguageSetter;

    Task<> TakeScreenshotAsync(std::string fileNamePrefix = {});

    // One for each; then all is as it was before, also after an error.
    Task<> TakeScreenshotAsync(std::vector<ScreenshotAspectRatio> aspectRatios, std::string fileNamePrefix = {});
    Task<> TakeScreenshotAsync(std::vector<ScreenshotLanguage> languages,
        std::vector<ScreenshotAspectRatio> aspectRatios, std::string fileNamePrefix = {});

    static std::string GetFileName(
        const std::string& prefix, const ScreenshotLanguage& language, const ScreenshotAspectRatio& aspectRatio);

private:
    ScreenshotLanguage CurrentLanguage() const;
    Task<> TakeScreenshot(std::string fileName);
};

struct ScreenshotRepository
{
    static std::string DirectoryPath();
    static void SaveScreenshot(const std::string& fileName, std::string_view bytes);
    static void DeleteAllScreenshots();
};

}
