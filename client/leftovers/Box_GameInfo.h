#pragma once
#include "client/catalogue/OV_Game.h"
#include "client/ui/HUDBox.h"
#include "client/ui/PoolObject.h"

class UI_Image;

// What a table costs, from the time of one game only. Nothing opens it.
class Box_GameInfo : public HUDBox {
public:
    static Box_GameInfo* instance() { return sceneSingleton<Box_GameInfo>(); }

    using HUDBox::Show;
    void Show() override;
    void onNext();
    void onPrevious();
    void onBack() override;
    void onPlay();
    void onPlayWithTicket() {}

    Ref<SceneObject> listener;
    Ref<FontSelector> txtRequiredAmount, txtTickets, txtTicketStatus;
    Ref<UI_Button> btnPlay, btnPlayWithTicket, btnNext, btnPrevious;
};

// Rows of the studio's other games. Nothing fills them.
class GameItem : public PoolObject {
public:
    void FillData(const OV_Game& record);
    void onMore();

    Ref<UI_Image> imgIcon;
    Ref<FontSelector> txtTitle, txtDescription, txtStatus;
    Ref<UI_Button> btnMore;
    OV_Game game;
};

class AllGameItem : public PoolObject {
public:
    void FillData(const OV_Game& record) { game = record; }
    void onDownload();

    Ref<UI_Button> btnDownload;
    OV_Game game;
};
