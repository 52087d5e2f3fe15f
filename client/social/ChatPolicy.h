#pragma once
#include <string>

class HUDBox;

// What the chats do about insults.
class ChatPolicy {
public:
    // Whether the text may be sent. One or two bad words get a warning; more
    // close the game and the account for a day. The box that asks passes the
    // answer to the message on to onMessageBoxOKClicked.
    static bool Allows(const std::string& text, HUDBox& box);
    static void onMessageBoxOKClicked(int returnedCode);
    static void Report(const std::string& text);  // what was refused, to the back-end
};
