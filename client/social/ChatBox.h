#pragma once
#include "client/core/Newest.h"
#include "client/text/FontSelector.h"
#include "client/ui/Adapter_OSAChat.h"
#include "client/ui/HUDBox.h"
#include "client/ui/UI_StockInputField.h"

class StickerItem;

// A chat that lives at the back-end. What was said is read when it opens, and what others say every few seconds while
// it is open; one's own words stand there at once.
class ChatBox : public HUDBox {
public:
    void Started() override;
    void OnScriptEnable() override;
    virtual void onSubmit();
    virtual void OnStickerSelected(StickerItem*);
    void onSticker();

    Ref<UI_Button> btnSubmit, btnSticker;
    Ref<UI_StockInputField> inputField;
    Ref<FontSelector> txtTitle;
    Ref<Adapter_OSAChat> adapterChat;
    std::string fields;  // of the history's records

protected:
    virtual bool MaySend(const std::string&) { return true; }
    virtual bool Hears(const OV_ChatMessage&) const { return true; }
    virtual void Post(const std::string& message, const std::string& sticker_id, const std::string& sticker_url,
                      Reply to) = 0;
    virtual void AskForLines(Reply to) = 0;  // the newest ones
    void ReadHistory();
    void Forget() override;  // what is shown and what is half written: it is between others

private:
    void Send(const std::string& message, const std::string& sticker_id, const std::string& sticker_url);
    void callbackLines(const WebRequest&);

    Newest newest;
    Schedule::Call nextLook = 0;
    bool bHistoryRead = false;
    std::size_t linesBefore = 0;  // when the history was asked for
};
