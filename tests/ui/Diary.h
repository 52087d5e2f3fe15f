/*
 * Records callbacks as plain text, so a test can compare a whole sequence of events with one
 * string. The handlers pass their name and argument to note, which appends to the shared text, and
 * read hands that text over and empties it for the next step.
 */
#pragma once
#include <sstream>

#include "engine/engine.h"

class UI_StockInputField;

// Writes down what it is told, in words.
class Diary : public Script {
public:
    template <class... Words>
    void note(const Words&... words) {
        // Words of one note are joined without a space, and notes are parted by one: tap 1 and
        // then on true read as "tap1 on1".
        std::ostringstream line;
        if (!text.empty()) line << ' ';
        (line << ... << words);
        text += line.str();
    }
    std::string read() { return std::exchange(text, {}); }

    void onTap(int index) { note("tap", index); }
    void onOn(bool on) { note("on", on); }
    void onOff(bool on) { note("off", on); }
    void onValue(float value) { note("value", value); }
    void onChosen(int index) { note("chosen", index); }
    void onPressed() { note("pressed"); }
    void onText(std::string typed) { note("text", typed); }
    void onSelected(UI_StockInputField* field);
    void onSubmitted(UI_StockInputField* field);
    void onMessageBoxOKClicked(int code) { note("ok", code); }
    void onMessageBoxCancelledClicked(int code) { note("cancelled", code); }
    void OnRewardedVideoCompleted(int outcome) { note("video", outcome); }
    void OnImageDownloaded() { note("picture"); }

    std::string text;
};
