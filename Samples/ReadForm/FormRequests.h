// A form as the module wants it: the lines that stand free, and the writing of each printed field without its strokes.
#pragma once
#include "InkImage.h"
#include <HostObjects/RecognizerParams.h>
#include <HostObjects/RequestItem.h>
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <memory>

// A field, or all that stands beside the fields. It has an enlarged image of its own.
struct CFormPart {
	VObj::CPtr<CRecognizerRequestItem> Item;
	VObj::CRect Area;								// of the form, which has been turned level
	std::shared_ptr<const void> Params;				// are registered as long as a part needs them

	int Scale() const { return Item->image->GetWidth() / Area.Width(); }
	// Where on the form a rectangle of its image is.
	VObj::CRect FindPlace( const VObj::CRect& ) const;
};

// The free lines come last. The session must outlast the parts.
std::vector<CFormPart> MakeFormParts( CInkImage, IRecognizerSession&, const CRecognizerParams& );
