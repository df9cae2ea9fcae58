// An empty checkmark field as the host keeps it.
#pragma once
#include <Checkmarks/AutoCheckmarkRecognizer.h>

// The geometry and the thresholds can be set one by one, with or without a template. That leaves
// hasTemplate as it is: only SetTemplate and Serialize change it.
class CAutoCheckmarkSerializableDataImpl : public IAutoCheckmarkSerializableData {
public:
	void GetGeometry( CAutoCheckmarkGeometry& geometry ) const override { geometry = pattern.Geometry; }
	void SetGeometry( const CAutoCheckmarkGeometry& geometry ) override { pattern.Geometry = geometry; }
	bool HasTemplate() const override { return hasTemplate; }
	uint32_t GetBlackThreshold() const override { return Checked( pattern.BlackThreshold ); }
	void SetBlackThreshold( uint32_t value ) override { pattern.BlackThreshold = Checked( value ); }
	uint32_t GetSuspiciousDistance() const override { return Checked( pattern.SuspiciousDistance ); }
	void SetSuspiciousDistance( uint32_t value ) override { pattern.SuspiciousDistance = Checked( value ); }
	void GetTemplate( CAutoCheckmarkTemplate& ) const override;
	void SetTemplate( const CAutoCheckmarkTemplate& ) override;
	// Depends on the geometry alone, so it can be asked for without a template.
	uint32_t GetStatus() const override { return pattern.Geometry.blackPixels != 0 ? Usable : NoInk; }

	// What can't be is a bad archive, and the object stays as it was.
	void Serialize( VObj::CArchive& ) override;

private:
	static constexpr uint32_t maxPercentage = 100;

	// Its geometry is in use even while hasTemplate is false, but GetTemplate hands out the whole
	// only when it is true.
	CAutoCheckmarkTemplate pattern;
	bool hasTemplate = false;

	// Runs before the assignment in the setters, so a value above 100 is never stored by them.
	static uint32_t Checked( uint32_t percentage )
	{
		VObj::Verify( percentage <= maxPercentage );
		return percentage;
	}
};
