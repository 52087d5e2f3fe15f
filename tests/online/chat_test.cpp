/*
 * Runs three chat clients against one chat service in a single thread. Carrier moves the messages
 * between them only when settle asks for it, so every test decides when things arrive and needs no
 * waiting. What a talker hears is turned into short lines, which news() hands out and clears. The
 * hook that gives clients their line is shared by all of them and must be set for the right client
 * before it connects.
 */
#include <gtest/gtest.h>

#include "online/chat/ChatClient.h"
#include "online/chat/ChatService.h"
#include "tests/online/Carrier.h"

namespace {

struct Talker : ChatListener {
    ChatClient client{*this};
    std::vector<std::string> heard;
    void onSubscribed(const std::vector<std::string>& channels, const std::vector<bool>& accepted) override {
        // The two lists run side by side. Names are cut to ten characters to keep refused long
        // ones readable.
        for (std::size_t i = 0; i < channels.size(); ++i)
            heard.push_back((accepted[i] ? "in " : "not in ") + channels[i].substr(0, 10));
    }
    void onMessages(const std::string& channel, const std::vector<std::string>& senders,
                    const std::vector<ChatTexts>& messages) override {
        for (std::size_t i = 0; i < senders.size(); ++i) {
            // A copy, because looking up with [] needs a text that may be changed.
            auto text = messages[i];
            heard.push_back(channel + "/" + senders[i] + "/" + text["sender_user_id"] + ": " + text["message"]);
        }
    }
    void onPrivateMessage(const std::string& sender, const ChatTexts& text, const std::string&) override {
        heard.push_back(sender + " whispers " + text.at("message"));
    }
    std::vector<std::string> news() { return std::exchange(heard, {}); }
};

struct Square {
    ChatService service;
    Carrier carrier{service};
    Talker talkers[3];
    Square() {
        for (int i = 0; i < 3; ++i) {
            // Set anew for each talker, so that his connect gets the line with his number.
            ChatClient::newLink = [this, i] { return carrier.line(i); };
            EXPECT_TRUE(talkers[i].client.connect("app", "1.0", {std::to_string(i), "name" + std::to_string(i)}));
        }
        settle();
    }
    // The hook holds a pointer to this square and must not outlive it.
    ~Square() { ChatClient::newLink = nullptr; }
    void settle() {
        // Stops after a round in which nothing was carried; the clients have read everything
        // brought before by then.
        do
            for (auto& t : talkers) t.client.service();
        while (carrier.carryAll());
    }
};

using Lines = std::vector<std::string>;

}  // namespace

TEST(Chat, ReachesWhoHasSubscribedAndTellsWhoSpoke) {
    Square square;
    auto& [aung, ma, stranger] = square.talkers;
    aung.client.subscribe({"lobby", std::string(1000, 'x')}, 10);
    ma.client.subscribe({"lobby"}, 10);
    square.settle();
    EXPECT_EQ(aung.news(), (Lines{"in lobby", "not in xxxxxxxxxx"}));
    EXPECT_EQ(ma.news(), Lines{"in lobby"});

    for (auto* text : {"one", "two", "three"}) aung.client.publish("lobby", {{"message", text}});
    // He has not subscribed, so nobody gets to hear this.
    stranger.client.publish("lobby", {{"message", "from outside"}});
    // ma claims to be user 0, but the service puts in the true sender: the line reads "user 1".
    ma.client.publish("lobby", {{"message", "four"}, {"sender_user_id", "user 0"}});
    square.settle();
    const Lines said{"lobby/name0/user 0: one", "lobby/name0/user 0: two", "lobby/name0/user 0: three",
                     "lobby/name1/user 1: four"};
    EXPECT_EQ(aung.news(), said);
    EXPECT_EQ(ma.news(), said);

    // Asks for the last two of four messages and gets "three" and "four".
    stranger.client.subscribe({"lobby"}, 2);
    aung.client.unsubscribe({"lobby"});
    square.settle();
    EXPECT_EQ(stranger.news(), (Lines{"in lobby", said[2], said[3]}));
    ma.client.publish("lobby", {{"message", "five"}});
    // A private message goes to the user and not to a channel, so it reaches aung although he has
    // just left the lobby.
    ma.client.sendPrivate("user 0", {{"message", "psst"}});
    square.settle();
    EXPECT_EQ(aung.news(), Lines{"name1 whispers psst"});
}

TEST(Chat, ADeadLineIsNoticed) {
    Square square;
    auto& client = square.talkers[0].client;
    EXPECT_TRUE(client.canChat());
    square.carrier.cut(0);
    client.service();
    EXPECT_EQ(client.state(), ChatState::Disconnected);
    EXPECT_FALSE(client.publish("lobby", {}));
    ChatClient::newLink = [&] { return square.carrier.line(0); };
    // True means only that the attempt has begun. The carrier knows no user for this token, so the
    // refusal comes while settling.
    EXPECT_TRUE(client.connect("app", "1.0", {"stranger", "x"}));
    square.settle();
    EXPECT_EQ(client.state(), ChatState::Disconnected) << "an unknown session";
}

TEST(Chat, InventedChannelsDoNotPileUp) {
    Square square;
    auto& client = square.talkers[0].client;
    // Fifteen visits to 20 channels each make 300 channels, each with one message and nobody left
    // in it.
    for (int visit = 0; visit < 15; ++visit) {
        std::vector<std::string> channels;
        for (int i = 0; i < 20; ++i) channels.push_back(std::to_string(visit) + "/" + std::to_string(i));
        client.subscribe(channels, 0);
        square.settle();
        for (auto& channel : channels) client.publish(channel, {{"message", "x"}});
        client.unsubscribe(channels);
        square.settle();
    }
    square.talkers[0].news();
    client.subscribe({"0/0", "14/0"}, 1);
    square.settle();
    // The first channel comes back without its message, so it had been forgotten, while one from
    // the last visit still has its own.
    EXPECT_EQ(square.talkers[0].news(), (Lines{"in 0/0", "in 14/0", "14/0/name0/user 0: x"}));
}
