#pragma once
#include "client/ui/HUDBox.h"

enum class ConnectionStrength { Excellent, Good, Normal, Low, VeryLow, NotPlayable };

// How well the room service is reached, looked at every 3 s. Who has a bad line for six looks in a row leaves his
// table.
class Box_InternetSignal : public HUDBox {
public:
    static Box_InternetSignal* instance() { return sceneSingleton<Box_InternetSignal>(); }

    void Started() override;
    void eachFrame() override;
    void CheckConnection();
    void RefundLowConnection();
    void onMessageBoxOKClicked(int /*returnedCode*/) {}

    Ref<Picture> imgConnection;
    std::string connGood, connNormal, connLow, connVeryLow;  // pictures
    Ref<SceneObject> objMasterClient;
    Ref<FontSelector> txtSpeed;
    ConnectionStrength connectionStrength = ConnectionStrength::Excellent;
    int lowConnectionCount = 0;
    float elapsedTime = 0;

private:
    void show(const std::string& picture);
    void leaveTable();
};
