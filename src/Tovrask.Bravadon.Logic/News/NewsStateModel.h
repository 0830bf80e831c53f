#pragma once

#include <string>

namespace Tovrask::Bravadon::Logic
{

struct ApplicationContext;
class UserContext;

// The feed of all news.
class NewsStateModel
{
public:
    NewsStateModel(const UserContext& user, const ApplicationContext& application)
        : user(user), application(application)
    {
    }

    std::string GetCurrentNewsUrl(std::string_view language) const;
    void SerializeDisplayedNews(); // marks all visible items of the feed as seen

private:
    const UserContext& user;
    const ApplicationContext& application;
};

}
