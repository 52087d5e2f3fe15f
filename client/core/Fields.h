#pragma once
#include "client/core/OV_Extensions.h"
#include "client/core/OV_Utility.h"

template <class T>
void readField(const Json& data, std::string_view name, T& field) {
    if constexpr (std::is_same_v<T, std::string>)
        field = OV_Utility::ParseString(data, name);
    else if constexpr (std::is_same_v<T, bool>)
        field = OV_Utility::ParseBool(data, name);
    else if constexpr (std::is_same_v<T, std::int32_t>)
        field = OV_Utility::ParseInt(data, name);
    else if constexpr (std::is_same_v<T, std::int64_t>)
        field = OV_Utility::ParseLong(data, name);
    else if constexpr (std::is_same_v<T, float>)
        field = OV_Utility::ParseFloat(data, name);
    else if constexpr (std::is_same_v<T, double>)
        field = OV_Utility::ParseDouble(data, name);
    else if constexpr (std::is_same_v<T, DateTime>)
        field = OV_Utility::ParseDate(data, name);
    else if constexpr (std::is_same_v<T, std::vector<std::string>>)
        field = OV_Extensions::toList(OV_Utility::ParseArray(data, name));
    else if constexpr (std::is_same_v<T, Json>)
        field = field.is_array() ? OV_Utility::ParseArray(data, name) : OV_Utility::ParseHashtable(data, name);
    else
        field.SetData(OV_Utility::ParseHashtable(data, name));
}

// Members of a reply into fields, each read as its field's type asks:
//     readFields(data, "slug", slug, "gems", gems, "images", images);
inline void readFields(const Json&) {}
template <class T, class... More>
void readFields(const Json& data, std::string_view name, T& field, More&&... more) {
    readField(data, name, field);
    readFields(data, std::forward<More>(more)...);
}
