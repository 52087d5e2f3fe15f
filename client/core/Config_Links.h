#pragma once
#include <string>

#include "client/core/OV_Config.h"

// Outside links; each is a setting of the deployment by the same name.
class Config_Links {
    struct Link {
        const char* name;
        std::string operator()() const { return OV_Config::setting(name); }
        operator std::string() const { return (*this)(); }
    };

public:
    static constexpr Link pictureLink_Heart{"pictureLink_Heart"}, pictureLink{"pictureLink"},
        pictureLink_Level{"pictureLink_Level"}, Icon_Link{"Icon_Link"};
    static constexpr Link fanPageURL{"fanPageURL"}, twitterURL{"twitterURL"}, youtubeURL{"youtubeURL"};
    static constexpr Link AppStoreLink_iOS{"AppStoreLink_iOS"}, AppStoreLink_Dingastore{"AppStoreLink_Dingastore"},
        AppStoreLink_Playstore{"AppStoreLink_Playstore"}, AppStoreLink_Amazon{"AppStoreLink_Amazon"},
        AppStoreLink_WP8{"AppStoreLink_WP8"}, AppStoreLink_Blackberry{"AppStoreLink_Blackberry"};
    static constexpr Link DirectLink{"DirectLink"};  // the package itself

    static std::string GetStoreLink() { return AppStoreLink_Playstore; }
    static std::string GetWebLink() { return OV_Config::setting("WebLink"); }
};

// The members of OV_Application::store_links.
struct StoreLinks {
    static constexpr const char* Appstore = "appstore";
    static constexpr const char* Playstore = "playstore";
    static constexpr const char* DirectAPK = "direct_apk";
};
