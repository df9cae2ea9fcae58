// The model data of the recogniser: "Icr.zmd" and whatever else lies in the folders of the standard patterns, and what
// the task option "Icr.ModelDataDescription" names or holds, which goes first.
#pragma once
#include <Core/ModelDataCache.h>

class CIcrModelDataCache : public Corvane::CModelDataCache {
protected:
	void RegisterLocations( Corvane::CModelDataLocator& ) override;
};

// There is one while the module is loaded; otherwise an internal error.
CIcrModelDataCache& GetIcrModelDataCache();

// While the module is loaded and unloaded.
void CreateIcrModelDataCache();
void FreeIcrModelDataCache();
