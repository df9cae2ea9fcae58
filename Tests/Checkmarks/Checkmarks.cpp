// Checkmark fields of the kinds with a fixed form, as the host hands them in, with the sample patterns of checkmarks.
// They run before the tests that put programs together, which bind the operators themselves: here loading must do it.
#include <DataMaking/CheckmarkFields.h>
#include <Support/DrawnImages.h>
#include <StructCode/RecognizerPatternsManager.h>
#include <Support/Errors.h>
#include <Support/Files.h>
#include <Support/Host.h>
#include <Support/Trace.h>
#include <VellObjects/Factory.h>
#include <fstream>
#include <gmock/gmock.h>
#include <gtest/gtest.h>

namespace {

using enum TFieldContent;

VObj::CPtr<CTestCheckmarkField> Recognize( uint32_t kind, const CRLEImage& image, bool detectDirt = false )
{
	const auto field = VObj::MakeObject<CTestCheckmarkField>();
	field->kind = kind;
	field->detectDirt = detectDirt;
	if( image ) {
		field->image = HostImageOf( image );
	}
	VObj::CreateObject<ICheckmarkRecognizerSession>( u"CheckmarkRecognizerSession" )->Recognize( field.Ptr() );
	return field;
}

} // namespace

TEST( Checkmarks, FieldsAreReadRight )
{
	struct CCase {
		uint32_t Kind;
		std::vector<TFieldContent> Contents;
	};
	const CCase cases[] = {
		{ ICheckmarkField::FramedBox, { Nothing, Check, Cross, Dirt } },
		{ ICheckmarkField::PlainMark, { Nothing, Check, Cross, Dirt } },
		{ ICheckmarkField::Circle, { Nothing, Check, Cross, Fill, Dirt } },
	};
	constexpr int fieldsCount = 40;
	std::mt19937 random( 2026 );
	for( const auto& [kind, contents] : cases ) {
		for( const TFieldContent content : contents ) {
			const uint32_t state = content == Nothing ? ICheckmarkField::Empty : ICheckmarkField::Marked;
			const uint32_t stateWithDirt = content == Dirt ? uint32_t( ICheckmarkField::Dirt ) : state;
			int rightCount = 0;
			int sureCount = 0;
			int rightWithDirtCount = 0;
			for( int i = 0; i < fieldsCount; i++ ) {
				const CRLEImage image = DrawCheckmarkField( kind, content, random );
				const auto field = Recognize( kind, image );
				rightCount += field->state == state;
				sureCount += field->state == state && !field->isUncertain;
				rightWithDirtCount += Recognize( kind, image, true )->state == stateWithDirt;
			}
			SCOPED_TRACE( testing::Message() << "kind " << kind << ", content " << int( content ) );
			EXPECT_GE( rightCount, fieldsCount - 2 );
			EXPECT_GE( rightWithDirtCount, fieldsCount - 4 );
			// A plain mark is sure only when it covers much of the field.
			EXPECT_GE( sureCount, kind == ICheckmarkField::PlainMark && content != Nothing ? 0 : fieldsCount * 3 / 4 );
		}
	}
}

// The pen only touched the paper: black, but not much of the field.
TEST( Checkmarks, ASpeckIsNoPlainMark )
{
	std::vector<std::string> rows( 40, std::string( 40, '.' ) );
	rows[19].replace( 19, 3, "###" );
	rows[20].replace( 19, 3, "###" );
	const auto field = Recognize( ICheckmarkField::PlainMark, ImageFromRows( rows ) );
	EXPECT_EQ( field->state, ICheckmarkField::Empty );
	EXPECT_FALSE( field->isUncertain );
	// Nor is the end of a printed line that comes in from the edge.
	for( int y = 0; y < 19; y++ ) {
		rows[y][28] = '#';
	}
	EXPECT_EQ( Recognize( ICheckmarkField::PlainMark, ImageFromRows( rows ) )->state, ICheckmarkField::Empty );
}

TEST( Checkmarks, FieldsWithoutInkAreEmpty )
{
	const CRLEImage white = ImageFromText( "....\n....\n....\n" );
	for( const uint32_t kind : { ICheckmarkField::FramedBox, ICheckmarkField::PlainMark, ICheckmarkField::Circle } ) {
		for( const CRLEImage& image : { CRLEImage(), white } ) {
			const auto field = Recognize( kind, image );
			EXPECT_EQ( field->state, ICheckmarkField::Empty );
			EXPECT_FALSE( field->isUncertain );
			EXPECT_EQ( field->blackPercentage, 0 );
			EXPECT_EQ( field->calls, "SetState SetUncertain SetBlackPercentage " );
		}
	}
}

TEST( Checkmarks, WhatCantBeRecognizedIsRefused )
{
	std::mt19937 random;
	const CRLEImage cross = DrawCheckmarkField( ICheckmarkField::FramedBox, Cross, random );
	const auto session = VObj::CreateObject<ICheckmarkRecognizerSession>( u"CheckmarkRecognizerSession" );
	const struct {
		std::function<void()> operation;
		const char* traced;
	} cases[] = {
		{ [&] { Recognize( 4, cross ); }, "the kind 4, which is none" },
		{ [&] { Recognize( ICheckmarkField::Automatic, cross ); }, "IAutoCheckmarkSerializableData is missing" },
		{ [&] { session->Recognize( nullptr ); }, "ICheckmarkField is missing" },
		{ [&] { session->CreateAutoCheckmarkProperties( nullptr ); }, "IImage is missing" },
	};
	for( const auto& test : cases ) {
		const CTestTrace trace;
		EXPECT_INTERNAL_ERROR( test.operation() );
		EXPECT_THAT( trace.Text(), testing::HasSubstr( test.traced ) );
	}
}

// Whatever is damaged, an error names the file or the trace does, and the next field is read with the one that replaces it.
TEST( Checkmarks, ADamagedFileIsForgotten )
{
	const auto forget = [] { CRecognizerPatternsManager::Current().FreeAll(); };
	std::ifstream file( VObj::ToUtf8( GetPatternFileName( PatternKindNames::StructCode, PatternsSetNames::Checkmark ) ).Ptr() );
	const std::string intact( std::istreambuf_iterator<char>( file ), {} );
	std::mt19937 random( 5 );
	const CRLEImage cross = DrawCheckmarkField( ICheckmarkField::FramedBox, Cross, random );
	const CTestSharedFiles files;
	constexpr size_t size = 4;
	int failedPrograms = 0;
	for( size_t i = 0; i + size <= intact.size(); i += 5 * size ) {
		forget();
		std::string damaged = intact;
		damaged.replace( i, size, size, '\0' );
		files.Write( "StandardPatterns/Checkmark.spt", damaged );
		const CTestTrace trace;
		std::string error;
		try {
			Recognize( ICheckmarkField::FramedBox, cross );
			continue;
		} catch( VObj::CException* e ) {
			const VObj::CCaughtException caught( e );
			error = VObj::ToUtf8( e->GetMessageText() ).Ptr();
		}
		failedPrograms += trace.Text().starts_with( "A program has failed" );
		EXPECT_THAT( error + trace.Text(), testing::HasSubstr( "Checkmark.spt" ) ) << i;
		files.Write( "StandardPatterns/Checkmark.spt", intact );
		EXPECT_EQ( Recognize( ICheckmarkField::FramedBox, cross )->state, ICheckmarkField::Marked ) << i;
	}
	EXPECT_GT( failedPrograms, 0 );
	forget();
}

// Larger than what is searched for structures, and nearly all black.
TEST( Checkmarks, LargeAndFilledFieldsAreRead )
{
	constexpr int size = 700;
	std::vector<std::string> rows( size, std::string( size, '.' ) );
	for( int y = 50; y < 650; y++ ) {
		rows[y].replace( 50, 600, 600, '#' );
	}
	for( const uint32_t kind : { ICheckmarkField::FramedBox, ICheckmarkField::PlainMark, ICheckmarkField::Circle } ) {
		const auto field = Recognize( kind, ImageFromRows( rows ) );
		EXPECT_EQ( field->state, ICheckmarkField::Marked );
		EXPECT_FALSE( field->isUncertain );
		EXPECT_EQ( field->blackPercentage, 73 );
	}
}
