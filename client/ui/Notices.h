#pragma once
#include <string>

#include "client/ui/MessageBoxType.h"

class SceneObject;

// What boxes and screens say to the player. A text is an id or plain.
struct Notices {
    static void Toast(const std::string& text);
    static void Warn(const std::string& text);                            // to be closed with OK
    static void Tell(const std::string& title, const std::string& text);  // the same under another title
    // OK calls onMessageBoxOKClicked of the listener with this code.
    static void Ask(SceneObject& listener, const std::string& text, int returnedCode);
    // The same where OK costs something: that takes a tap, the enter key does not say it.
    static void AskCostly(SceneObject& listener, const std::string& text, int returnedCode);
    // Another title, or other buttons.
    static void Message(SceneObject* listener, const std::string& title, const std::string& text, MessageBoxType type,
                        int returnedCode);
    static void NewVersion();  // there is one to fetch
    // The busy sign for a wait that is no request, until it is over.
    static void Busy();
    static void Veil();  // and a veil over the screen: the player may do nothing else
    static void Free();
};

// The busy sign as long as one of these lives: a request that is awaited has one, and so has a task of several.
class Waiting {
public:
    enum Look { Sign, Veil };
    explicit Waiting(Look);
    ~Waiting();
    Waiting(const Waiting&) = delete;
};
