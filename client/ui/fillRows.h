#pragma once
#include "client/ui/SpawnManager.h"
#include "engine/storage/json.h"

// One row of the pool for each record; the rows before them go back:
//     fillRows<OV_Avater>(itemsList, &SpawnManager::SpawnAvaterItem, parentItems, records);
template <class Record, class Row>
void fillRows(Refs<Row>& rows, const Spawn<Row> SpawnManager::*spawn, SceneObject* parent, const Json& records) {
    for (auto* row : rows) row->DeSpawn();
    rows.clear();
    auto& pool = the<SpawnManager>();
    if (!parent) return;
    for (auto& record : records)
        if (auto* row = (pool.*spawn)(*parent)) {
            row->Initialise(Record(record));
            rows.add(row);
        }
}
