/*
 * Ranks the variants of a character and folds those of one grapheme together. IsBetterVariant
 * judges a pair, and SortVariants applies it for both containers. MergeAndCut sorts first, since
 * Merge demands that the variant it fills in is no worse than the one it takes from. The short
 * list keeps its order by quality alone as variants come in, and when Add replaces a worse
 * variant, the new one inherits the weights and the structural result that it lacks.
 */
#include <Patterns/RecResult.h>
#include <algorithm>

using VObj::CFastArray;
using VObj::Verify;

namespace {

// Ties a flag to the two fields that it vouches for, so that Merge can treat these kinds in one
// loop. The combined weight has no pattern number and is handled apart.
struct CWeightKind {
	CRecVariant::TFlag flag;
	int16_t CRecVariant::*weight;
	uint16_t CRecVariant::*pattern;
};
constexpr CWeightKind weightKinds[] = {
	{ CRecVariant::HasRasterWeight, &CRecVariant::RasterWeight, &CRecVariant::RasterPattern },
	{ CRecVariant::HasContourWeight, &CRecVariant::ContourWeight, &CRecVariant::ContourPattern },
	{ CRecVariant::HasVectorWeight, &CRecVariant::VectorWeight, &CRecVariant::VectorPattern },
	{ CRecVariant::HasSegmentedWeight, &CRecVariant::SegmentedWeight, &CRecVariant::SegmentedPattern },
	{ CRecVariant::HasExtraWeight, &CRecVariant::ExtraWeight, &CRecVariant::ExtraPattern },
};

// Copies the pointer StructResult and not what it points to, so both variants share one object
// afterwards.
void TakeStructResult( CRecVariant& target, const CRecVariant& source )
{
	target.Flags |= CRecVariant::HasStructResult;
	target.StructQuality = source.StructQuality;
	target.StructPattern = source.StructPattern;
	target.StructResult = source.StructResult;
	target.StructCutOff = source.StructCutOff;
	target.Uncertainty = source.Uncertainty;
	target.StructLeft = source.StructLeft;
	target.StructTop = source.StructTop;
	target.StructRight = source.StructRight;
	target.StructBottom = source.StructBottom;
	if( source.Has( CRecVariant::IsAccented ) ) {
		target.Flags |= CRecVariant::IsAccented;
		target.AccentQuality = source.AccentQuality;
		target.BaseQuality = source.BaseQuality;
	}
}

} // namespace

void CRecVariant::Merge( const CRecVariant& source )
{
	Verify( Quality >= source.Quality );
	Verify( Grapheme == source.Grapheme );
	for( const CWeightKind& kind : weightKinds ) {
		// Two equally good variants that one recogniser alone has found are two patterns of its: the nearer one counts.
		const bool isNearer = Quality == source.Quality && Flags == kind.flag && source.Flags == kind.flag
			&& source.*kind.weight < this->*kind.weight;
		// A frozen variant fails both tests: this one asks for the flag, and isNearer needs Flags
		// to hold nothing but the kind's own bit. A structural result is taken over even then.
		const bool isNew = !Has( kind.flag ) && !Has( IsFrozen ) && source.Has( kind.flag );
		if( isNearer || isNew ) {
			Flags |= kind.flag;
			this->*kind.weight = source.*kind.weight;
			this->*kind.pattern = source.*kind.pattern;
		}
	}
	if( !Has( HasCombinedWeight ) && !Has( IsFrozen ) && source.Has( HasCombinedWeight ) ) {
		Flags |= HasCombinedWeight;
		CombinedWeight = source.CombinedWeight;
	}
	if( !Has( HasStructResult ) && source.Has( HasStructResult ) ) {
		TakeStructResult( *this, source );
	}
}

CQuality CRecVariant::CutOffQuality() const
{
	Verify( IsCutOff() );
	// 512 gives 0.5.
	return CQuality( StructCutOff / 1024.0 );
}

bool IsBetterVariant( const CRecVariant& a, const CRecVariant& b )
{
	if( a.Quality != b.Quality ) {
		return a.Quality > b.Quality;
	}
	// Only what both variants have is compared. Equal CnnQuality passes the decision on, but a
	// shared structural result ends it: with equal StructQuality neither is better, whatever the
	// weights say.
	const int common = a.Flags & b.Flags;
	if( ( common & CRecVariant::HasCnnQuality ) != 0 && a.CnnQuality != b.CnnQuality ) {
		return a.CnnQuality > b.CnnQuality;
	}
	if( ( common & CRecVariant::HasStructResult ) != 0 ) {
		return a.StructQuality > b.StructQuality;
	}
	if( ( common & CRecVariant::HasContourWeight ) != 0 ) {
		return a.ContourWeight < b.ContourWeight;
	}
	if( ( common & CRecVariant::HasVectorWeight ) != 0 ) {
		return a.VectorWeight < b.VectorWeight;
	}
	return ( common & CRecVariant::HasRasterWeight ) != 0 && a.RasterWeight < b.RasterWeight;
}

// By insertion, and not by any other way: variants that different recognisers have seen have no common order, and which
// one ends up first depends on the comparisons that are made. The places are sorted first, so that each variant moves
// once.
void SortVariants( std::span<CRecVariant> variants )
{
	// order[k] is the index of the variant that belongs at place k. A newcomer moves forward only
	// past those that it beats, so ties stay in order.
	CFastArray<int, 100> order( variants.size() );
	for( int i = 0; i < order.Size(); i++ ) {
		int place = i;
		for( ; place > 0 && IsBetterVariant( variants[i], variants[order[place - 1]] ); place-- ) {
			order[place] = order[place - 1];
		}
		order[place] = i;
	}
	// Follows each cycle of the permutation with one spare copy. With order { 2, 0, 1 } variant 0
	// is set aside, 2 goes to place 0, 1 to place 2, and the spare one to place 1. Setting
	// order[place] to place marks it as done, so later starts skip it.
	for( int start = 0; start < order.Size(); start++ ) {
		if( order[start] == start ) {
			continue;
		}
		const CRecVariant first = variants[start];
		int place = start;
		while( order[place] != start ) {
			const int from = std::exchange( order[place], place );
			variants[place] = variants[from];
			place = from;
		}
		variants[place] = first;
		order[place] = place;
	}
}

void CRecResult::InsertSpace( int index, int count )
{
	Verify( 0 <= index && index <= Size() && count >= 0 );
	resize( size() + count );
	// Goes from the back because source and target overlap when more than count variants follow
	// the gap.
	std::move_backward( begin() + index, end() - count, end() );
	std::fill_n( begin() + index, count, CRecVariant() );
}

void CRecResult::MergeAndCut( int minQuality )
{
	Sort();
	CRecVariant* last = begin();			// behind those that stay
	// Compacts in place: last never passes the variant being read, so no unread one is
	// overwritten.
	for( const CRecVariant& variant : *this ) {
		CRecVariant* const same = std::find_if( begin(), last,
			[&variant]( const CRecVariant& other ) { return other.Grapheme == variant.Grapheme; } );
		if( same != last ) {
			same->Merge( variant );
		} else {
			*last++ = variant;
		}
	}
	// Cut only after merging, so a variant below the minimum can still give its weights to a
	// better one of its grapheme.
	last = std::remove_if( begin(), last,
		[minQuality]( const CRecVariant& variant ) { return variant.Quality < minQuality; } );
	erase( last, end() );
}

int CRecVariantList::Add( const CRecVariant& variant )
{
	CRecVariant* const same = std::find_if( begin(), end(),
		[&variant]( const CRecVariant& other ) { return other.Grapheme == variant.Grapheme; } );
	if( same == end() ) {
		return Insert( variant );
	}
	if( same->Quality >= variant.Quality ) {
		return static_cast<int>( same - begin() );
	}
	// Copied first, as erase shifts the list. It also frees a place, so Insert can't return
	// NoPlace here.
	const CRecVariant removed = *same;
	erase( same );
	const int place = Insert( variant );
	Verify( place != NoPlace );
	( *this )[place].Merge( removed );
	return place;
}

int CRecVariantList::Insert( const CRecVariant& variant )
{
	// Equal qualities stay in order of arrival. Place 13 comes up only when the list is full and
	// none is worse.
	const CRecVariant* const worse = std::find_if( begin(), end(),
		[&variant]( const CRecVariant& other ) { return other.Quality < variant.Quality; } );
	const int place = static_cast<int>( worse - begin() );
	if( place == MaxSize ) {
		return NoPlace;
	}
	if( Size() == MaxSize ) {
		pop_back();
	}
	insert( begin() + place, variant );
	return place;
}
