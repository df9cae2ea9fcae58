// A region as bands of rectangles. The rectangles don't overlap, those of one band have the same top and bottom and
// don't touch, and two bands that touch have different columns: so equal regions have equal rectangles.
#pragma once
#include <Image/inc/IRegion.h>

namespace Image {

class CRegion : public IRegion {
public:
	CRegion() = default;
	explicit CRegion( const VObj::CRect& rect ) { SetRect( rect ); }

	void SetRect( const VObj::CRect& ) override;
	VObj::CPtr<IRegion> Copy() const override;
	void Intersect( const VObj::CRect& ) override;
	void Intersect( const IRegion& ) override;
	void Add( const IRegion& ) override;
	bool IsEmpty() const override { return rects.empty(); }
	VObj::CRect GetBounds() const override;
	bool Intersects( const VObj::CRect& ) const override;
	VObj::CArray<VObj::CRect> GetRects() const override { return rects; }

private:
	VObj::CArray<VObj::CRect> rects;

	void Assign( const VObj::CArray<VObj::CRect>& overlapping );
};

} // namespace Image
