/*
 * Declares the chat box of the table: its field and buttons, the list of lines and the network
 * view through which a line reaches the other players. Several methods are called by name or by
 * message, not from the code of the box.
 */
#pragma once
#include "client/ui/BottomTabBox.h"
#include "online/rooms/RoomClient.h"

class Adapter_OSAChat;
class StickerItem;
class UI_StockInputField;
struct WebRequest;

// What people say at the table.
class Box_IngameChat : public BottomTabBox {
public:
    static Box_IngameChat* instance() { return sceneSingleton<Box_IngameChat>(); }

    void Started() override;
    void Awaked() override;
    using HUDBox::Show;
    void Show() override;

    void onSubmit();
    void onInputSubmit() { onSubmit(); }
    // Empty, but needed, since Started gives the field a method of this name.
    void onInputSelected() {}
    void onSticker();
    void OnStickerSelected(StickerItem*);
    void OnQuickTextChosen(std::string text);
    void CheckAndSend();
    void onSend(std::string message, const std::string& sticker_id, const std::string& sticker_url);
    void SendMessageRPC(Player player, std::string sticker_url, std::string badge_url, std::string message);
    void onMessageBoxOKClicked(int returnedCode);
    void ClearHistory();
    void RetrieveHistory();
    void callbackChatHistroy(const WebRequest&);
    void ResetSendSticker() { bCanSendSticker = true; }

    Ref<UI_Button> btnSubmit, btnSticker;
    Ref<UI_StockInputField> inputField;
    Ref<Adapter_OSAChat> adapterChat;
    // onSend sends nothing without it.
    Own<NetObjectView> photonView{this};
    bool bHistoryReceived = false;
    std::string curChatMessage;  // to be checked and sent
    bool bCanSendSticker = true;
};
