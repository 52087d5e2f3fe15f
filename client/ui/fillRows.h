#pragma once
#include "client/ui/SpawnManager.h"
#include "engine/storage/json.h"

// All rows of a list go back to the pool.
template <class Row>
void giveBack(Refs<Row>& rows) {
    for (auto* row : rows) row->DeSpawn();
    rows.clear();
}

// One row of the pool for each record; the rows before them go back:
//     fillRows<OV_Avater>(itemsList, &SpawnManager::SpawnAvaterItem, parentItems, records);
template <class Record, class Row>
void fillRows(Refs<Row>& rows, const Spawn<Row> SpawnManager::*spawn, SceneObject* parent, const Json& records) {
    giveBack(rows);
    auto& pool = the<SpawnManager>();
    if (!parent) return;
    for (auto& record : records)
        if (auto* row = (pool.*spawn)(*parent)) {
            row->Initialise(Record(record));
            rows.add(row);
        }
}
