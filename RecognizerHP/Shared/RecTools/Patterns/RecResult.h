// What a character image may be: variants, each a grapheme with all that the recognisers have found out about it, and
// lists of them, the best first.
#pragma once
#include <Graphemes/GraphemeCodes.h>
#include <VectorGeometry/Numbers.h>
#include <VellObjects/Array.h>
#include <climits>
#include <cstdint>
#include <span>
#include <type_traits>

struct CStructResult;

// A plain value. The flags tell which of the values are there: every recogniser that has looked at the variant sets its
// own. Weights are those of the best pattern of a kind, from 0 (best) to 255 (worst), and stand with that pattern's
// number.
class CRecVariant {
public:
	enum TFlag : uint16_t {
		HasConfidence = 0x0001,
		IsAddedUnknown = 0x0002,			// no recogniser has proposed it
		IsFrozen = 0x0004,					// takes no weights from others that are merged into it
		HasRasterWeight = 0x0010,
		HasVectorWeight = 0x0020,
		HasStructResult = 0x0040,			// or was cut off
		HasGeometryPenalty = 0x0080,
		HasContourWeight = 0x0100,
		HasCombinedWeight = 0x0200,
		IsAccented = 0x0400,				// put together from a base letter and an accent
		HasSegmentedWeight = 0x0800,
		HasExtraWeight = 0x1000,
		HasCnnQuality = 0x2000
	};
	static constexpr uint16_t NoPattern = 0xFFFF;
	static constexpr int16_t UndefinedCoordinate = -32768;
	static constexpr int PerfectQuality = 55;

	uint16_t Flags = 0;
	GraphemeCode Grapheme = 0;
	int16_t Quality = 0;					// the higher, the better

	int16_t CombinedWeight = 0;				// of all kinds of patterns together
	int16_t RasterWeight = 0;
	uint16_t RasterPattern = 0;
	int16_t VectorWeight = 0;
	uint16_t VectorPattern = 0;
	int16_t ContourWeight = 0;
	uint16_t ContourPattern = 0;
	int16_t SegmentedWeight = 0;
	uint16_t SegmentedPattern = 0;
	int16_t ExtraWeight = 0;				// of one more kind, for recognisers outside this module
	uint16_t ExtraPattern = 0;

	// With HasStructResult: the result, or, when there is no pattern, how good it would have had to be. A variant that
	// is cut off was not compared.
	int16_t StructQuality = 0;				// in percent
	uint16_t StructPattern = 0;
	CStructResult* StructResult = nullptr;	// the recogniser's
	int32_t StructCutOff = 0;				// in 1/1024
	int16_t StructLeft = 0;					// of the result, in the caller's coordinates, or UndefinedCoordinate
	int16_t StructTop = 0;					// the upper base line that the pattern has measured
	int16_t StructRight = 0;
	int16_t StructBottom = 0;				// the lower one
	uint16_t Style = 0;						// the writing style of the grapheme

	int16_t AccentQuality = 0;				// with IsAccented: of the parts
	int16_t BaseQuality = 0;
	int16_t CnnQuality = 0;
	float CnnScore = 0;

	unsigned StrokeMark : 2 = 0;			// not 0: context analysis passes the variant over
	unsigned Uncertainty : 2 = 0;			// of the structural result
	// From 0 to 4, how far the variant can be trusted: in a word that a dictionary has, and in another.
	unsigned KnownWordConfidence : 4 = 0;
	unsigned UnknownWordConfidence : 4 = 0;
	unsigned OrderMark : 2 = 0;				// not 0: the structural recogniser has confirmed it as the first one

	int32_t Work = 0;						// of the operation under way

	bool Has( TFlag flag ) const { return ( Flags & flag ) != 0; }
	bool IsCutOff() const { return Has( HasStructResult ) && StructPattern == NoPattern; }

	// Takes over what a variant of the same grapheme knows and this one doesn't. This one must not be worse.
	void Merge( const CRecVariant& );

	// Seen from the structure language.
	Logic HasStructRecognizerBeenRun() const { return Has( HasStructResult ); }
	CQuality CutOffQuality() const;			// of a variant that was cut off, else an internal error
};
static_assert( std::is_trivially_copyable_v<CRecVariant> );

// Whether a variant stands before another one: by their qualities, then by what the best recogniser that has seen both
// says.
bool IsBetterVariant( const CRecVariant&, const CRecVariant& );
// Puts the best variant first. Equal ones keep their order.
void SortVariants( std::span<CRecVariant> );

// The variants of one character while it is being recognised.
class CRecResult : public VObj::CFastArray<CRecVariant, 30> {
public:
	using CFastArray::CFastArray;

	// Opens a gap of empty variants before the one with this index.
	void InsertSpace( int index, int count );
	void Sort() { SortVariants( *this ); }
	// Sorts, merges the variants of each grapheme into its best one, and drops those that are worse than the minimum.
	void MergeAndCut( int minQuality = INT_MIN );
};

// The variants that are kept of a recognised image: a few, the best ones, each grapheme once.
class CRecVariantList : private VObj::CFastArray<CRecVariant, 13> {
public:
	static constexpr int MaxSize = 13;
	static constexpr int NoPlace = -1;

	using CFastArray::begin;
	using CFastArray::end;
	using CFastArray::empty;
	using CFastArray::size;
	using CFastArray::Size;
	using CFastArray::operator[];
	using CFastArray::at;
	using CFastArray::front;
	using CFastArray::back;
	using CFastArray::clear;
	using CFastArray::erase;
	using CFastArray::pop_back;

	// Both give the place of the variant's grapheme afterwards, or NoPlace when the list is full of better ones. Add
	// merges the variant with the one that the list has of the same grapheme; Insert takes it for a new one.
	int Add( const CRecVariant& );
	int Insert( const CRecVariant& );
	void Sort() { SortVariants( { begin(), size() } ); }
};
