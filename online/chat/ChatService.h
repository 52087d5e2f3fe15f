#pragma once
#include <map>
#include <memory>

#include "online/LineService.h"

// Channels of text messages. A message carries the account of its sender under "sender_user_id", whatever it said there
// itself; the names of senders are what they call themselves.
class ChatService : public LineService {
public:
    ChatService();
    ~ChatService() override;

    // What is known of an account's player, as texts of a message. They take the place of what its sender says there.
    std::function<std::map<std::string, std::string>(const std::string& account)> whoIs;

    // Something has come for this account, on all its lines.
    std::vector<Answer> tellNews(const std::string& account, bool bItself);

private:
    void read(Peer, std::string_view message) override;
    void forget(Peer) override;
    std::string refusal(const std::string& why) const override;

    struct Inside;
    std::unique_ptr<Inside> inside_;
};
