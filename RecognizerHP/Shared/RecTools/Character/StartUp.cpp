/*
 * Defines the initializer list's node for building the geometry of graphemes.
 */
#include <Character/HandprintedGeometryInfo.h>
#include <Core/InitializerList.h>

constinit Corvane::CInitializerListNode GeometryInfoStep( "geometry of graphemes", CHandprintedGeometryInfo::Build, nullptr );
