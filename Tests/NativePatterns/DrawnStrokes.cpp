// Native functions that rate strokes of a drawn character.
#include "Bench.h"
#include <Calligraph/SegmentGenerator.h>
#include <NativePatterns/Kit/NativeTable.h>
#include <gtest/gtest.h>

namespace {

// Sub-elements, counted from 1, that are ways over a skeleton.
class CStrokes final : public CExtendableBase {
public:
	CStrokes( const CTestCharacter& character, CElementInstance& instance, std::initializer_list<const char*> ways )
	{
		for( const char* const way : ways ) {
			strokes.push_back( std::make_unique<CSegmentHypothesis>( instance ) );
			strokes.back()->SetImageObject(
				std::make_unique<CCalligraphSegment>( character.Stroke<CCalligraphSegment>( way ) ) );
		}
	}

	CSegmentHypothesis* At( int i ) const { return strokes.at( i - 1 ).get(); }

	void GetField( int field, CTypifiedObjectBase& out ) override
		{ ValueOf<PTD_P_CSegmentHypothesis>( out ) = At( field ); }
	void CreateField( const CTypeDescription& ) override { VObj::GenerateInternalError(); }
	void SetField( int, const CTypifiedObjectBase& ) override { VObj::GenerateInternalError(); }
	void GetMethodArgumentTypes( int, VObj::CArray<TTypeId>& ) override { VObj::GenerateInternalError(); }
	void CallMethod( int, std::span<CTypifiedObjectBase* const>, CTypifiedObjectBase& ) override
		{ VObj::GenerateInternalError(); }

private:
	std::vector<std::unique_ptr<CSegmentHypothesis>> strokes;
};

} // namespace

TEST( NativePatterns, BarMayGoOnBeyondTheStem )
{
	const CTestCharacter character( "30,0 30,40 30,80 / 30,0 0,40 / 0,40 30,40 45,40" );
	CBench bench( 1 );
	CProgramState given;
	bench.RunElement( given, {}, [&]( CTypifiedObjectBase& ) {
		CElementInstance& instance = given.Variables.Get<PTD_P_CSegmentHypothesis>( 2 )->Instance();
		CStrokes strokes( character, instance, { "30,0 30,40 30,80", "0,40 30,40", "30,0 0,40", "30,40 45,40" } );
		CGraphemeStyleInfo style;
		CProgramState state;
		state.Variables.Push<PTD_P_CImageTools>( &character.Tools() );
		state.Variables.Push<PTD_P_CGraphemeStyleInfo>( &style );
		state.Variables.Push<PTD_P_CSegmentHypothesis>( strokes.At( 4 ) );
		state.Variables.Push<PTD_P_CExtendableBase>( &strokes );
		state.Variables.Push<PTD_P_CExtendableBase>( &strokes );
		CTypifiedObject<PTD_CQuality> quality;
		GetNativePatternModule( 'C' ).Functions[200]( state, &quality );
		EXPECT_EQ( quality.Value.Double(), 1 );
	} );
}
