// The places where model data is read from.
#pragma once
#include <Core/ModelDataLocator.h>

namespace Corvane::ModelDataHelpers {

using CLocation = VObj::CPtr<CModelDataLocator::ILocation>;

CLocation CreateFileLocation( const VObj::CUnicodeString& path );
// An entry of a zip package.
CLocation CreateContainerLocation( const VObj::CUnicodeString& packagePath, const VObj::CUnicodeString& entry );
// Base64 text of a zlib stream. The name is for messages.
CLocation CreateStringBlobLocation( const VObj::CUnicodeString& name, const VObj::CUnicodeString& text );

} // namespace Corvane::ModelDataHelpers
