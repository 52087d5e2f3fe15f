#pragma once
#include <functional>
#include <memory>
#include <string>

class RoomLink;
class Web;

// What one running game needs from around it.
struct GameOptions {
    std::string folder;    // this person's settings and files
    std::string deviceId;  // a guest's only credential
    std::unique_ptr<Web> web;
    std::function<std::unique_ptr<RoomLink>()> roomLink, chatLink;
    std::string host;  // of the back-end; empty: as the configuration says
    bool bot = false;  // plays by itself, as the "config.json" among its files says
    std::string firstScene = "PreSplashMenu";
    bool durable = true;  // settings wait for the disk
};

// A text as hard to guess as a password, made once and kept in this file.
std::string keptSecret(const std::string& file);

// Equips this thread's client and loads its first scene.
void startGame(GameOptions);
