// How the characters of lines are recognised by their structure. Each setting is read once, at its first use.
#pragma once
#include <VellObjects/Settings.h>

namespace Settings {

#define STRUCT_SETTING( name, value ) \
	inline constinit const VObj::CCacheSetup<bool> name( "TavelHP\\Struct", #name, value )
STRUCT_SETTING( UseAllStructPatterns, false );
STRUCT_SETTING( UseStruct, true );
STRUCT_SETTING( UseVectorInStruct, true );
STRUCT_SETTING( UseRasterInStruct, true );
STRUCT_SETTING( UseContourInStruct, true );
STRUCT_SETTING( UseRoughSegmentedInStruct, false );
STRUCT_SETTING( UsePreciseSegmentedInStruct, false );
STRUCT_SETTING( UseVectorSecondLevel, true );
STRUCT_SETTING( UseRasterSecondLevel, true );
STRUCT_SETTING( UseCombinationTable, true );
STRUCT_SETTING( UseGeometryInStruct, true );
STRUCT_SETTING( UseSubstitutionsInStruct, true );
STRUCT_SETTING( UseStructDiffLevel, true );
STRUCT_SETTING( UseIdeal, true );
STRUCT_SETTING( ForceUseErasure, false );
STRUCT_SETTING( UseStackAllocator, true );
STRUCT_SETTING( ForceEnableFastMode, false );
STRUCT_SETTING( UseAccentHypotheses, true );
#undef STRUCT_SETTING

} // namespace Settings
