#pragma once
#include "client/social/ChatBox.h"

// The chat of the player's clan.
class Box_ClanChat : public ChatBox {
public:
    static Box_ClanChat* instance() { return sceneSingleton<Box_ClanChat>(); }

    Box_ClanChat() {
        fields =
            "game, room_name, type, message, player_id, sticker_url, "
            "badge_url, updated_at, created_at";
    }
    using HUDBox::Show;
    void Show() override;
    void onBack() override;

    bool bInitialised = false;  // the history has been asked for

private:
    void Post(const std::string& message, const std::string& sticker_id, const std::string& sticker_url,
              Reply to) override;
    void AskForLines(Reply to) override;

    std::string clan;  // whose lines are shown
};
