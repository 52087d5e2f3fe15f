#pragma once
#include "client/core/ServerType.h"
#include "client/ui/Adapter_OSAChat.h"
#include "client/ui/BottomTabBox.h"
#include "client/ui/UI_StockInputField.h"
#include "online/chat/messages.h"

class ChatMessage;
class StickerItem;

// The chat of everybody in the player's region. What comes on its channel is
// handled here whether or not it is shown: lines for the ticker of the hub, and
// the signs by which a group of friends finds its table.
class Box_Chat : public BottomTabBox {
public:
    static Box_Chat* instance() { return sceneSingleton<Box_Chat>(); }

    void Started() override;
    void OnScriptEnable() override;
    void onBack() override;
    using HUDBox::Show;
    void Show() override;
    void paused(bool away) override;

    void RetrieveHistory();
    void ReadAgain();  // it may have changed: who is blocked is not heard
    Routine MakeCustomChatActivate();
    bool SendSocialMessage(const std::string& type,
                           const Json& avaters);  // false: it was not sent

    void onSubmit();
    void onSticker();
    void OnStickerSelected(StickerItem*);
    void onMessageBoxOKClicked(int returnedCode);
    void onSend(const std::string& message, const std::string& sticker_id, const std::string& sticker_url);

    Ref<UI_Button> btnSubmit, btnSticker;
    Ref<UI_StockInputField> inputField;
    Ref<Adapter_OSAChat> adapterChat;
    std::string fields;                   // of the history's records; empty: all
    bool bChatFirstTimeReceived = false;  // until then what comes repeats the history
    bool bHistoryReceived = false;

private:
    void CheckChatServer();
    void callbackHistory(const WebRequest&);
    void onUpdateMessages(const std::vector<std::string>& senders, const std::vector<ChatTexts>& messages);
    void onPhotonChatConnected(bool);
    void onPhotonChatDisconnected(bool);
    void onServerChanged(ServerType) { bHistoryReceived = false; }
    bool isSign(const ChatMessage&);  // between games, and not for people
    void onJoinReplied(const ChatMessage&);
    void onLeftGroup(const ChatMessage&);
    void onGroupRoom(const ChatMessage&);

    std::string unheard;          // what the player said last, until it has come back to him
    bool bAsking = false;         // for the history
    std::size_t linesBefore = 0;  // that was asked for
    bool bCatchesUp = false;      // the next messages are those said before the connection
};
