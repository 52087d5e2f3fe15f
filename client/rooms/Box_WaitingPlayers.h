#pragma once
#include "client/ui/HUDBox.h"
#include "online/rooms/RoomClient.h"

class FontSelector;

// The table waits until two players are ready.
class Box_WaitingPlayers : public HUDBox, RoomListener {
public:
    static Box_WaitingPlayers* instance() { return sceneSingleton<Box_WaitingPlayers>(); }

    using HUDBox::Show;
    void Show() override;
    void onPlayerJoined(const Player&) override { tell(); }
    void onPlayerLeft(const Player&) override { tell(); }

    Ref<FontSelector> txtMessage;

private:
    void tell();  // who is about to sit down, or that nobody is
};
