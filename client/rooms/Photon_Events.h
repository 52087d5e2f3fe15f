/*
 * Passes news of the room service on to whoever has subscribed. The room layer calls a Fire
 * method, which raises the matching event with its argument, and the listeners added with +=
 * receive it. Nothing is stored here except the events themselves.
 */
#pragma once
#include "engine/engine.h"
#include "engine/scene/event.h"
#include "online/rooms/RoomClient.h"

// What the room layer tells the lobby and the menus. A screen listens while it is enabled:
//     Photon_Events::onJoinedRoom += {this, &Menu_X::onJoinedRoom};
class Photon_Events {
public:
    // The events are thread_local, so each thread has its own set. Listeners must be added on the
    // thread that fires, or they hear nothing.
    inline static thread_local Event<bool> onPhotonNetworkConnected;
    inline static thread_local Event<bool> onJoinedRoom;
    inline static thread_local Event<bool> onCreatedRoom;  // its creator hears this, then onJoinedRoom
    inline static thread_local Event<std::string> operationResponseEvent;
    inline static thread_local Event<Player> onPhotonPlayerConnected;
    inline static thread_local Event<Player> onPhotonPlayerDisconnected;
    // The three failures are kept apart because they need different answers: RoomInfoManager
    // returns to the menu after a failed join, tries another name after a failed creation, and
    // creates a table after a failed random join.
    inline static thread_local Event<bool> onFailedJoinRoom;
    inline static thread_local Event<bool> onFailedCreateRoom;
    inline static thread_local Event<bool> onFailedJoinRandomRoom;
    inline static thread_local Event<bool> onGameCancelled;
    inline static thread_local Event<bool> onGamePreparing;
    inline static thread_local Event<bool> onGameStarted;
    inline static thread_local Event<std::vector<Player>> onPhotonPlayerPropertiesChanged;  // everybody in the room
    inline static thread_local Event<std::vector<RoomInfo>> onRoomListRetrieved;

    static void FirePhotonNetworkConnectedEvent(bool flag) { onPhotonNetworkConnected(flag); }
    static void FireOnJoinedRoomEvent(bool flag) { onJoinedRoom(flag); }
    static void FireOnCreatedRoomEvent(bool flag) { onCreatedRoom(flag); }
    static void FireOperationResponseEvent(const std::string& response) { operationResponseEvent(response); }
    static void FireOnPhotonPlayerConnectedEvent(const Player& player) { onPhotonPlayerConnected(player); }
    static void FireOnPhotonPlayerDisconnectedEvent(const Player& player) { onPhotonPlayerDisconnected(player); }
    // Raises the same event as FireOnPhotonPlayerConnectedEvent. For one arrival call only one of
    // the two, or listeners hear it twice; the same goes for the disconnected pair.
    static void FirePhotonPlayerConnectedEvent(const Player& player) { onPhotonPlayerConnected(player); }
    static void FirePhotonPlayerDisconnectedEvent(const Player& player) { onPhotonPlayerDisconnected(player); }
    static void FireRoomListRetrieved(const std::vector<RoomInfo>& rooms) { onRoomListRetrieved(rooms); }
    static void FireOnFailedJoinRoomEvent(bool flag) { onFailedJoinRoom(flag); }
    static void FireOnFailedCreateRoomEvent(bool flag) { onFailedCreateRoom(flag); }
    static void FireOnFailedJoinRandomRoomEvent(bool flag) { onFailedJoinRandomRoom(flag); }
    static void FireOnGameCancelledEvent(bool flag) { onGameCancelled(flag); }
    static void FireOnGamePreparingEvent(bool flag) { onGamePreparing(flag); }
    static void FireOnGameStartedEvent(bool flag) { onGameStarted(flag); }
    static void FirePhotonPlayerPropertiesChangedEvent(const std::vector<Player>& players) {
        onPhotonPlayerPropertiesChanged(players);
    }
};
