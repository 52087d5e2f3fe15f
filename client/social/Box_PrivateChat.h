/*
 * Declares the private form of ChatBox: it fills in the hooks for asking, posting and filtering,
 * and can be opened by player or by conversation.
 */
#pragma once
#include "client/social/ChatBox.h"

// Two players among themselves.
class Box_PrivateChat : public ChatBox {
public:
    static Box_PrivateChat* instance() { return sceneSingleton<Box_PrivateChat>(); }

    using HUDBox::Show;
    void Show(const OV_Player&);
    void Show(const OV_PrivateMessageList&);
    void onBack() override;
    void onMessageBoxOKClicked(int returnedCode);

    // Requests are addressed from here, through Other(), and not from player below.
    OV_PrivateMessageList messageInfo;
    OV_Player player;  // whom the conversation was opened for

private:
    const OV_Player& Other() const;
    bool MaySend(const std::string&) override;
    bool Hears(const OV_ChatMessage&) const override;
    void Post(const std::string& message, const std::string& sticker_id, const std::string& sticker_url,
              Reply to) override;
    void AskForLines(Reply to) override;
};
