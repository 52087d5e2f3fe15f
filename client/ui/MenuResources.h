#pragma once
#include <array>
#include <initializer_list>
#include <map>
#include <string>

#include "client/ui/GameResources.h"

// The signs of menus and buttons. Each is the picture of its name, as phone_card is "icon-phone-card".
enum class IconType {
    add_friend,
    auction,
    back,
    bank,
    bell,
    block,
    boss,
    calendar,
    camera,
    cards,
    cart,
    cash,
    chat,
    check,
    chest,
    clan,
    clock,
    close,
    copy,
    crown,
    dealer,
    dice,
    down,
    download,
    edit,
    emoji,
    exit,
    eye,
    fire,
    folded,
    friends,
    games,
    gift,
    globe,
    heart,
    help,
    history,
    id,
    info,
    invite,
    key,
    keyboard,
    lightning,
    link,
    lock,
    mail,
    menu,
    microphone,
    minus,
    music,
    mute,
    next,
    note,
    pause,
    person,
    phone,
    phone_card,
    play,
    plus,
    quest,
    ranking,
    refresh,
    report,
    rewards,
    roulette,
    search,
    send,
    settings,
    share,
    shop,
    sound,
    star,
    star_off,
    sticker,
    table,
    transfer,
    trash,
    trophy,
    up,
    video,
    vip,
    war,
    wheel,
    Max,
};
NAMES(IconType, add_friend, auction, back, bank, bell, block, boss, calendar, camera, cards, cart, cash, chat, check,
      chest, clan, clock, close, copy, crown, dealer, dice, down, download, edit, emoji, exit, eye, fire, folded,
      friends, games, gift, globe, heart, help, history, id, info, invite, key, keyboard, lightning, link, lock, mail,
      menu, microphone, minus, music, mute, next, note, pause, person, phone, phone_card, play, plus, quest, ranking,
      refresh, report, rewards, roulette, search, send, settings, share, shop, sound, star, star_off, sticker, table,
      transfer, trash, trophy, up, video, vip, war, wheel, Max)

// Pictures and layouts that menus know by name, loaded when the scene starts. What is missing leaves its place empty
// and is logged.
class MenuResources : public Script {
public:
    inline static thread_local std::array<std::string, static_cast<std::size_t>(IconType::Max)> Icons;  // by IconType
    inline static thread_local std::map<std::string, std::string> Objects;                              // by name

    void LoadIcons();

    // ---- of older menus: nothing asks for these
    void LoadHUDs() { LoadObjects({"GameLogo"}); }
    void LoadButtons() { LoadObjects({"btnBack"}); }
    void LoadCustoms();

    static std::string LoadObject(const std::string& path, const std::string& name);  // empty when there is none
    static constexpr auto CheckObject = &GameResources::CheckObject, CheckTexture = CheckObject,
                          CheckGUISkins = CheckObject;

    void created() override { LoadIcons(); }

private:
    void LoadObjects(std::initializer_list<const char*> names);
};
