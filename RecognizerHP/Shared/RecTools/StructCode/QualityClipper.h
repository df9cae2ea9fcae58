// Spares the structural recogniser work: a grapheme that was recognised well rules out others. From the qualities found so far
// follows how good the patterns of a further grapheme would have to be to be worth a try.
//
// Qualities, thresholds and answers are in 1/1024.
#pragma once
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Array.h>
#include <memory>
#include <span>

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

// One trained set of thresholds. The tables are sorted.
class CQualityClipperEntry {
public:
	struct CGraphemeThreshold {
		uint16_t Grapheme;
		int Threshold;
	};
	struct CPairThreshold {
		uint16_t First;				// the one that was recognised
		uint16_t Second;
		int Threshold;
	};

	CQualityClipperEntry( std::span<const CGraphemeThreshold> graphemes, std::span<const CPairThreshold> pairs,
		std::unique_ptr<CCutOffFunction> function ) :
		graphemes( graphemes ), pairs( pairs ), function( std::move( function ) ) {}

	// 0 unless both graphemes have a threshold.
	int Cut( int recognized, int quality, int candidate ) const;

private:
	const std::span<const CGraphemeThreshold> graphemes;
	const std::span<const CPairThreshold> pairs;
	const std::unique_ptr<CCutOffFunction> function;

	const CGraphemeThreshold* findGrapheme( int ) const;
};

class CRelativeQualityClipper {
public:
	virtual ~CRelativeQualityClipper() = default;

	void AddEntry( std::unique_ptr<CQualityClipperEntry> entry ) { entries.push_back( std::move( entry ) ); }
	void AddRecord( int grapheme, CQuality quality )
		{ records.push_back( { static_cast<uint16_t>( grapheme ), VObj::TruncToInt32( quality.Double() * 1024 ) } ); }
	// The strictest answer of all entries for all records.
	CQuality GetClipValue( int candidate ) const;

private:
	struct CRecord {
		uint16_t Grapheme;
		int Quality;
	};

	VObj::CPointerArray<CQualityClipperEntry> entries;
	VObj::CFastArray<CRecord, 8> records;
};

// With the thresholds that were trained for the structural patterns.
class CStructRelativeQualityClipper : public CRelativeQualityClipper {
public:
	CStructRelativeQualityClipper();
};
