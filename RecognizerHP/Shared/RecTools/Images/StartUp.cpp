/*
 * Registers CHandprintedGeometryInfo::Build as a named step in the initializer list.
 */
#include <Core/InitializerList.h>
#include <Images/HandprintedGeometryInfo.h>

constinit Corvane::CInitializerListNode GeometryInfoStep( "geometry of graphemes", CHandprintedGeometryInfo::Build, nullptr );
