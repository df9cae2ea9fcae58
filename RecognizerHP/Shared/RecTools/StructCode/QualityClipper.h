// Spares the structural recogniser work: a grapheme that was recognised well rules out others. From the qualities found so far
// follows how good the patterns of a further grapheme would have to be to be worth a try.
//
// Qualities, thresholds and answers are in 1/1024.
#pragma once
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Array.h>
#include <algorithm>
#include <optional>

class CCutOffFunction {
public:
	virtual ~CCutOffFunction() = default;
	virtual int Cut( int quality, int threshold ) const = 0;
	virtual int Value( int quality, int threshold ) const = 0;
	virtual const char* GetName() const = 0;
};

// All or nothing.
class CSimpleCutOffFunction : public CCutOffFunction {
public:
	int Cut( int quality, int threshold ) const override { return quality > threshold ? 1024 : 0; }
	int Value( int quality, int ) const override { return quality; }
	const char* GetName() const override { return "Simple"; }
};

class CLinearCutOffFunction : public CCutOffFunction {
public:
	int Cut( int quality, int threshold ) const override
		{ return quality < threshold ? 0 : ( quality + 1024 ) / 2 - threshold; }
	int Value( int quality, int threshold ) const override { return std::max( quality - threshold, 0 ); }
	const char* GetName() const override { return "Linear"; }
};

// One set of thresholds.
class CQualityClipperEntry {
public:
	// For a recognised grapheme and a candidate; none unless both take part.
	using TThreshold = std::optional<int>( int recognized, int candidate );

	CQualityClipperEntry( const CCutOffFunction& function, TThreshold& findThreshold ) :
		function( function ), findThreshold( findThreshold ) {}

	// 0 where there is no threshold.
	int Cut( int recognized, int quality, int candidate ) const
	{
		const std::optional<int> threshold = findThreshold( recognized, candidate );
		return threshold ? function.Cut( quality, *threshold ) : 0;
	}

private:
	const CCutOffFunction& function;
	TThreshold& findThreshold;
};

class CRelativeQualityClipper {
public:
	virtual ~CRelativeQualityClipper() = default;

	// The entry must outlive the clipper.
	void AddEntry( const CQualityClipperEntry& entry ) { entries.push_back( &entry ); }
	void AddRecord( int grapheme, CQuality quality )
		{ records.push_back( { static_cast<uint16_t>( grapheme ), VObj::TruncToInt32( quality.Double() * 1024 ) } ); }
	// The strictest answer of all entries for all records.
	CQuality GetClipValue( int candidate ) const;

private:
	struct CRecord {
		uint16_t Grapheme;
		int Quality;
	};

	VObj::CFastArray<const CQualityClipperEntry*, 4> entries;
	VObj::CFastArray<CRecord, 8> records;
};

// The thresholds for the structural patterns, which live as long as the process.
const CQualityClipperEntry& SimpleCutOffRule();
const CQualityClipperEntry& LinearCutOffRule();

// With these two.
class CStructRelativeQualityClipper : public CRelativeQualityClipper {
public:
	CStructRelativeQualityClipper();
};
