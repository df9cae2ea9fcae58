/*
 * Checks how variants of a recognised character are ordered, joined and kept in lists. Quality
 * decides first, and between equal qualities only values that both variants have are compared. The
 * same order decides which variant takes in the other when two of one grapheme meet, in Merge
 * itself, in a whole CRecResult and in the short CRecVariantList. Small makers build the variants,
 * and the lists are compared by the graphemes they hold in order.
 */
#include <Patterns/RecResult.h>
#include <Support/Errors.h>
#include <gtest/gtest.h>

namespace {

CRecVariant MakeVariant( GraphemeCode grapheme, int quality, int flags = 0 )
{
	CRecVariant variant;
	variant.Grapheme = grapheme;
	variant.Quality = static_cast<int16_t>( quality );
	variant.Flags = static_cast<uint16_t>( flags );
	return variant;
}

CRecVariant MakeRaster( GraphemeCode grapheme, int quality, int weight, int pattern = 0, int flags = 0 )
{
	CRecVariant variant = MakeVariant( grapheme, quality, CRecVariant::HasRasterWeight | flags );
	variant.RasterWeight = static_cast<int16_t>( weight );
	variant.RasterPattern = static_cast<uint16_t>( pattern );
	return variant;
}

template<class TList>
std::vector<int> GraphemesOf( const TList& list )
{
	std::vector<int> graphemes;
	for( const CRecVariant& variant : list ) {
		graphemes.push_back( variant.Grapheme );
	}
	return graphemes;
}

} // namespace

TEST( RecResult, SortsByQualityThenByWhatBothHave )
{
	using Variant = CRecVariant;
	CRecVariant a = MakeVariant( 1, 20 );
	CRecVariant b = MakeVariant( 2, 20 );
	// Sets the flags and the value in both variants and expects b in front in both directions of
	// the comparison. The other values stay as earlier calls left them. Of weights the smaller is
	// better, of qualities the larger.
	const auto isFirst = [&]( int flags, auto value, int better, int worse ) {
		a.Flags = b.Flags = static_cast<uint16_t>( flags );
		a.*value = static_cast<int16_t>( worse );
		b.*value = static_cast<int16_t>( better );
		return IsBetterVariant( b, a ) && !IsBetterVariant( a, b );
	};
	// Each value weighs more than all those before it.
	EXPECT_TRUE( isFirst( Variant::HasRasterWeight, &Variant::RasterWeight, 1, 2 ) );
	EXPECT_TRUE( isFirst( a.Flags | Variant::HasVectorWeight, &Variant::VectorWeight, 3, 4 ) );
	// After the swap this value speaks for a, so the next one has to overrule it to put b first.
	std::swap( a.VectorWeight, b.VectorWeight );
	EXPECT_TRUE( isFirst( a.Flags | Variant::HasContourWeight, &Variant::ContourWeight, 3, 4 ) );
	std::swap( a.ContourWeight, b.ContourWeight );
	EXPECT_TRUE( isFirst( a.Flags | Variant::HasStructResult, &Variant::StructQuality, 90, 80 ) );
	std::swap( a.StructQuality, b.StructQuality );
	EXPECT_TRUE( isFirst( a.Flags | Variant::HasCnnQuality, &Variant::CnnQuality, 9, 8 ) );
	// With equal values here the next lower one decides, and after the swap that is the structure
	// quality, 90 for a against 80.
	a.CnnQuality = b.CnnQuality;
	EXPECT_TRUE( IsBetterVariant( a, b ) );
	b.Quality = 21;
	EXPECT_TRUE( IsBetterVariant( b, a ) );

	// Without anything in common, or with equal values, the order stays.
	CRecResult list = { MakeVariant( 1, 10 ), MakeRaster( 2, 20, 9 ), MakeVariant( 3, 20, Variant::HasVectorWeight ),
		MakeRaster( 4, 20, 9 ), MakeRaster( 5, 30, 200 ), MakeRaster( 6, 20, 8 ) };
	// The order isn't transitive: 6 is better than 2, but 3 has nothing in common with either. So
	// 6 passes its neighbour 4 and stops behind 3. A sort that relies on a strict weak ordering
	// must not be used for it.
	list.Sort();
	EXPECT_EQ( GraphemesOf( list ), ( std::vector<int>{ 5, 2, 3, 6, 4, 1 } ) );
}

TEST( RecResult, MergesWhatTheBetterVariantLacks )
{
	using Variant = CRecVariant;
	// Two patterns of one recogniser: the nearer one counts.
	CRecVariant target = MakeRaster( 1, 20, 9, 1 );
	target.Merge( MakeRaster( 1, 20, 8, 2 ) );
	EXPECT_EQ( target.RasterPattern, 2 );
	// Weight 7 is nearer than 8, but it comes with a lower quality and so changes nothing.
	target.Merge( MakeRaster( 1, 19, 7, 3 ) );
	EXPECT_EQ( target.RasterWeight, 8 );

	CRecVariant source = MakeRaster( 1, 10, 5, 6, Variant::HasStructResult | Variant::HasCombinedWeight
		| Variant::IsAccented | Variant::HasContourWeight );
	source.ContourPattern = 4;
	source.CombinedWeight = 77;
	source.StructPattern = Variant::NoPattern;
	source.StructCutOff = 512;
	source.AccentQuality = 33;
	target.Merge( source );
	EXPECT_EQ( target.RasterWeight, 8 );
	EXPECT_EQ( target.ContourPattern, 4 );
	EXPECT_EQ( target.CombinedWeight, 77 );
	// The cut-off is stored in parts of 1024, so 512 is 0.5.
	EXPECT_EQ( target.CutOffQuality(), CQuality( 0.5 ) );
	EXPECT_EQ( target.AccentQuality, 33 );

	CRecVariant frozen = MakeVariant( 1, 10, Variant::IsFrozen );
	frozen.Merge( source );
	// A frozen variant takes over the structure result and the accent, but no weights.
	EXPECT_EQ( frozen.Flags, Variant::IsFrozen | Variant::HasStructResult | Variant::IsAccented );
	EXPECT_TRUE( frozen.HasStructRecognizerBeenRun() );

	// The worse variant can't take in the better one, nor one of another grapheme.
	EXPECT_INTERNAL_ERROR( source.Merge( target ) );
	EXPECT_INTERNAL_ERROR( target.Merge( MakeVariant( 2, 1 ) ) );
	EXPECT_INTERNAL_ERROR( MakeRaster( 1, 10, 5 ).CutOffQuality() );
}

TEST( RecResult, MergesAndCutsTheList )
{
	CRecResult list = { MakeVariant( 1, -11 ), MakeRaster( 2, 5, 3 ), MakeVariant( 3, -10 ), MakeVariant( 2, 20 ),
		MakeVariant( 3, -12 ) };
	// The limit itself stays: -10 is kept and -11 is cut. The two variants of 2 become one with
	// quality 20 and the raster weight of the worse one.
	list.MergeAndCut( -10 );
	EXPECT_EQ( GraphemesOf( list ), ( std::vector<int>{ 2, 3 } ) );
	EXPECT_EQ( list[0].RasterWeight, 3 );

	list.InsertSpace( 1, 40 );
	EXPECT_EQ( list.Size(), 42 );
	EXPECT_EQ( list[1].Grapheme + list[40].Grapheme, 0 );
	EXPECT_EQ( list[41].Grapheme, 3 );
	// The list has 42 variants, so place 43 is beyond its end.
	EXPECT_INTERNAL_ERROR( list.InsertSpace( 43, 1 ) );
}

TEST( RecVariantList, KeepsTheBestOnceEach )
{
	CRecVariantList list;
	for( int i = 1; i <= CRecVariantList::MaxSize; i++ ) {
		EXPECT_EQ( list.Add( MakeVariant( static_cast<GraphemeCode>( i ), 20 ) ), i - 1 );
	}
	// In a full list an equal quality isn't enough to push out the last one. With 21 the new
	// variant goes to the front and 13 drops out.
	EXPECT_EQ( list.Add( MakeVariant( 14, 20 ) ), CRecVariantList::NoPlace );
	EXPECT_EQ( list.Add( MakeVariant( 14, 21 ) ), 0 );
	EXPECT_EQ( GraphemesOf( list ), ( std::vector<int>{ 14, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12 } ) );

	// A worse variant of a grapheme that is there gives the place of the better one and leaves it
	// unchanged.
	EXPECT_EQ( list.Add( MakeRaster( 12, 19, 5 ) ), 12 );
	EXPECT_FALSE( list[12].Has( CRecVariant::HasRasterWeight ) );
	list[12] = MakeRaster( 12, 20, 5 );
	// The better variant takes the raster weight from the one it replaces, and the size stays the
	// same because that one is removed.
	EXPECT_EQ( list.Add( MakeVariant( 12, 40 ) ), 0 );
	EXPECT_EQ( list[0].RasterWeight, 5 );
	EXPECT_EQ( list.Size(), CRecVariantList::MaxSize );
}
