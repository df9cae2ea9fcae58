// A set of pixels of a page, made of rectangles. Created by the name "Image.Region".
#pragma once
#include <VellObjects/Array.h>
#include <VellObjects/Object.h>
#include <VellObjects/Rect.h>

namespace Image {

class IRegion : public virtual VObj::IObject {
public:
	virtual void SetRect( const VObj::CRect& ) = 0;
	virtual void Unused1() {} virtual void Unused2() {} virtual void Unused3() {}
	virtual void Unused4() {} virtual void Unused5() {} virtual void Unused6() {}
	virtual VObj::CPtr<IRegion> Copy() const = 0;
	virtual void Unused8() {} virtual void Unused9() {} virtual void Unused10() {}
	virtual void Unused11() {} virtual void Unused12() {} virtual void Unused13() {}
	virtual void Unused14() {} virtual void Unused15() {} virtual void Unused16() {}
	virtual void Intersect( const VObj::CRect& ) = 0;
	virtual void Intersect( const IRegion& ) = 0;
	virtual void Unused19() {} virtual void Unused20() {}
	virtual void Add( const IRegion& ) = 0;
	virtual void Unused22() {} virtual void Unused23() {} virtual void Unused24() {}
	virtual void Unused25() {} virtual void Unused26() {} virtual void Unused27() {}
	virtual void Unused28() {} virtual void Unused29() {} virtual void Unused30() {}
	virtual void Unused31() {} virtual void Unused32() {} virtual void Unused33() {}
	virtual void Unused34() {}
	virtual bool IsEmpty() const = 0;
	virtual void Unused36() {}
	virtual VObj::CRect GetBounds() const = 0;
	virtual void Unused38() {} virtual void Unused39() {} virtual void Unused40() {}
	virtual bool Intersects( const VObj::CRect& ) const = 0;
	virtual void Unused42() {} virtual void Unused43() {} virtual void Unused44() {}
	virtual void Unused45() {} virtual void Unused46() {} virtual void Unused47() {}
	virtual void Unused48() {} virtual void Unused49() {}
	// Rectangles that don't overlap and cover the region, from top to bottom and from left to right.
	virtual VObj::CArray<VObj::CRect> GetRects() const = 0;
};

} // namespace Image
