/*
 * Holds the strings by which Android knows its permissions and their groups, and two sets of
 * numbers for the answers. The structs only keep the names apart: they have no state, and nothing
 * here asks for a permission. Android compares the strings letter by letter, so they have to stay
 * exactly as they are.
 */
#pragma once
#include <string>

#include "engine/scene/describe.h"

// Names and answers of the phone's permission dialogs.
struct AndroidPermissions {
    struct Permissions {
        static constexpr const char* GET_ACCOUNTS = "android.permission.GET_ACCOUNTS";
        static constexpr const char* READ_EXTERNAL_STORAGE = "android.permission.READ_EXTERNAL_STORAGE";
        static constexpr const char* WRITE_EXTERNAL_STORAGE = "android.permission.WRITE_EXTERNAL_STORAGE";
        static constexpr const char* READ_CONTACTS = "android.permission.READ_CONTACTS";
        static constexpr const char* ACCESS_COARSE_LOCATION = "android.permission.ACCESS_COARSE_LOCATION";
        static constexpr const char* ACCESS_FINE_LOCATION = "android.permission.ACCESS_FINE_LOCATION";
        // Android grants this one, ACCESS_WIFI_STATE and INTERNET at installation, from the
        // manifest; no dialog asks for them.
        static constexpr const char* ACCESS_NETWORK_STATE = "android.permission.ACCESS_NETWORK_STATE";
        static constexpr const char* ACCESS_WIFI_STATE = "android.permission.ACCESS_WIFI_STATE";
        static constexpr const char* CAMERA = "android.permission.CAMERA";
        // It has a prefix of its own, so the strings cannot be put together from the constants'
        // names.
        static constexpr const char* BILLING = "com.android.vending.BILLING";
        static constexpr const char* GET_TASKS = "android.permission.GET_TASKS";
        static constexpr const char* INTERNET = "android.permission.INTERNET";
        static constexpr const char* READ_PHONE_STATE = "android.permission.READ_PHONE_STATE";
        // Android keeps this for privileged system apps; an ordinary app does not get it.
        static constexpr const char* READ_PRIVILEGED_PHONE_STATE = "android.permission.READ_PRIVILEGED_PHONE_STATE";
        static constexpr const char* CALL_PHONE = "android.permission.CALL_PHONE";
        static constexpr const char* SEND_SMS = "android.permission.SEND_SMS";
        static constexpr const char* READ_SMS = "android.permission.READ_SMS";
        static constexpr const char* RECEIVE_SMS = "android.permission.RECEIVE_SMS";
    };
    // A group is no permission: CAMERA here and CAMERA above are different strings, and one does
    // not work in place of the other.
    struct PermissionGroups {
        static constexpr const char* CALENDAR = "android.permission-group.CALENDAR";
        static constexpr const char* CAMERA = "android.permission-group.CAMERA";
        static constexpr const char* CONTACTS = "android.permission-group.CONTACTS";
        static constexpr const char* LOCATION = "android.permission-group.LOCATION";
        static constexpr const char* MICROPHONE = "android.permission-group.MICROPHONE";
        static constexpr const char* PHONE = "android.permission-group.PHONE";
        static constexpr const char* SENSORS = "android.permission-group.SENSORS";
        static constexpr const char* SMS = "android.permission-group.SMS";
        static constexpr const char* STORAGE = "android.permission-group.STORAGE";
    };
    // The values count on from -1: granted is 0, rationale 1, can request 2. A new one in the
    // middle would shift those after it. Both enums are unscoped, so their names share
    // AndroidPermissions and must differ.
    enum StatusResponse {
        PLATFORM_NOT_SUPPORTED = -1,
        PERMISSION_RESPONSE_GRANTED,
        PERMISSION_RESPONSE_PROVIDE_RATIONALE,
        PERMISSION_RESPONSE_CAN_REQUEST,
    };
    // Zero means granted in both enums, but -1 means denied here and not supported above. These
    // two are the numbers of Android's own permission check.
    enum NativeAndroidPermissionStatus { PERMISSION_DENIED = -1, PERMISSION_GRANTED };
};
