// Black and white by one threshold, half-way between the paper and the ink of the region.
#pragma once
#include <Image/inc/IBinarization.h>

namespace Image {

class CBinarizationParams : public IBinarizationParams {
public:
	void SetRegion( const VObj::CRect& newRegion ) override { region = newRegion; }
	void SetExcludedRects( const VObj::CArray<VObj::CRect>& rects ) override { excluded = rects; }
	void SetOption1( int value ) override { VObj::Verify( value == 0 ); }
	void SetOption2( int value ) override { VObj::Verify( value == 0 ); }
	void SetOption3( int value ) override { VObj::Verify( value == 0 ); }
	void SetOption4( int value ) override { VObj::Verify( value == 0 ); }

	const VObj::CRect& Region() const { return region; }
	const VObj::CArray<VObj::CRect>& ExcludedRects() const { return excluded; }

private:
	VObj::CRect region;
	VObj::CArray<VObj::CRect> excluded;
};

// The image must be one of these services, the parameters a CBinarizationParams.
VObj::CPtr<IImage> BinarizeByThreshold( IImage* gray, VObj::IObject* params );

} // namespace Image
