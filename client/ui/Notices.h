#pragma once
#include <string>

class SceneObject;

// What boxes and screens say to the player. A text is an id or plain. Nothing happens where the scene has no such box.
struct Notices {
    static void Toast(const std::string& text);
    static void Warn(const std::string& text);  // to be closed with OK
    // OK calls onMessageBoxOKClicked of the listener with this code.
    static void Ask(SceneObject& listener, const std::string& text, int returnedCode);
    static void Busy(bool bBackground = false);  // while a request runs
    static void Free();
};
