/*
 * Turns YAML text into trees and compares them, written out as text, with what is expected. Parse
 * runs the parser, catches an error as its name and adds Describe's output for each document, so
 * one string tells both outcomes. The other tests cover the error's place in a file, the sharing
 * of aliases and randomly damaged text, which the parser may refuse but which must not end in an
 * internal error.
 */
#include <Support/Errors.h>
#include <Support/Files.h>
#include <VellFormats/Yaml.h>
#include <gtest/gtest.h>
#include <random>

using namespace VObj;
using namespace VellFormats;

namespace {

// The tree in one line: a scalar in quotes, tags in front, ~ for nothing.
std::string Describe( const CPtr<IYamlBaseNode>& node )
{
	// A missing value or a bare null has no node, so this must come before GetTag.
	if( !node ) {
		return "~";
	}
	const std::string tag( ToUtf8( node->GetTag() ) );
	if( const auto scalar = TryCast<CYamlScalarNode>( node ) ) {
		return tag + '"' + std::string( ToUtf8( scalar->GetText() ) ) + '"';
	}
	std::string text;
	if( const auto sequence = TryCast<CYamlSequenceNode>( node ) ) {
		for( int i = 0; i < sequence->Count(); i++ ) {
			text += Describe( sequence->GetChild( i ) ) + ' ';
		}
		return tag + "[ " + text + ']';
	}
	const auto mapping = Cast<CYamlMappingNode>( node );
	for( const CUnicodeString& key : mapping->GetKeys() ) {
		text += std::string( ToUtf8( key ) ) + '=' + Describe( mapping->GetChild( key ) ) + ' ';
	}
	return tag + "{ " + text + '}';
}

std::string Parse( const std::string& text )
{
	CYamlParser parser;
	std::string result = ErrorOf( [&] { parser.ParseText( ToUnicode( text ), u"test" ); } );
	for( int i = 0; i < parser.DocumentCount(); i++ ) {
		result += Describe( parser.GetRoot( i ) );
	}
	return result;
}

TEST( Yaml, ReadsTrees )
{
	EXPECT_EQ( Parse( "" ), "" );
	// Quotes decide here: 'null' stays a text and '' an empty one, while a bare null and the
	// missing value of empty give ~.
	EXPECT_EQ( Parse( "z: 1\na: [x, 'null', null, '']\nempty:\n\"\u0416 q\": !include sub/file.yml" ),
		R"({ z="1" a=[ "x" "null" ~ "" ] empty=~ Ж q=!include"sub/file.yml" })" );
	EXPECT_EQ( Parse( "---\n- a\n---\nb\n...\n" ), R"([ "a" ]"b")" );
	EXPECT_EQ( Parse( "[&x {k: v}, *x, !include , !!str 5]" ),
		R"([ { k="v" } { k="v" } !include"" tag:yaml.org,2002:str"5" ])" );
	EXPECT_EQ( Parse( "text: |\n  ab\n  cd\nother: >\n  ef\n  gh\n" ), "{ text=\"ab\ncd\n\" other=\"ef gh\n\" }" );
}

TEST( Yaml, WhatIsNoYamlIsNamedWithItsLine )
{
	for( const std::string text : { "a: [1, 2", "a: 1\na: 2", "? [x, y]\n: 1", "&a [*a]", "[*nobody]", "a: b: c", "\"open",
		",a", "@x", "a:\n\t- b" } )
	{
		EXPECT_EQ( Parse( text ), "ERR_VF_YAML_SYNTAX" ) << text;
	}
	// Nesting this deep must end in the error before recursion uses up the stack.
	EXPECT_EQ( Parse( std::string( 100000, '[' ) ), "ERR_VF_YAML_SYNTAX" );
	EXPECT_EQ( Parse( "- " + std::string( 50000, '{' ) ), "ERR_VF_YAML_SYNTAX" );

	const CTestFolder folder;
	const CUnicodeString file = folder.Write( "bad.yml", "good: 1\nbad: [" );
	try {
		CYamlParser().ParseFile( file );
		FAIL();
	} catch( CException* e ) {
		const CCaughtException caught( e );
		EXPECT_NE( e->GetMessageText().View().find( ( file + u", line " ).View() ), std::u16string_view::npos );
	}
	EXPECT_NE( ErrorOf( [] { CYamlParser().ParseFile( u"/nowhere/at.all" ); } ), "" );
}

// An alias is shared, not copied: nine levels of ten aliases are a small tree.
TEST( Yaml, AliasesDontMultiply )
{
	std::string text = "l0: &l0 x\n";
	// Level 1 names l0 ten times, level 2 names level 1 ten times, so a copying parser would need
	// 10^29 scalars for level 29. Describe would walk through all of them too, so only the keys l0
	// to l29 are counted.
	for( int level = 1; level < 30; level++ ) {
		const std::string alias = "*l" + std::to_string( level - 1 );
		text += "l" + std::to_string( level ) + ": &l" + std::to_string( level ) + " [";
		for( int i = 0; i < 10; i++ ) {
			text += alias + ( i < 9 ? ", " : "]\n" );
		}
	}
	CYamlParser parser;
	parser.ParseText( ToUnicode( text ), u"test" );
	EXPECT_EQ( Cast<CYamlMappingNode>( parser.GetRoot( 0 ) )->GetKeys().size(), 30 );
}

TEST( Yaml, DamagedTextGivesATreeOrTheError )
{
	const std::string text =
		"Packages: [a.zip, 'b']\nTags:\n  t: &x\n  - !include c\n  - *x\nBlobs: {k: \"\\x41\", m: >-\n    long\n}\n";
	std::minstd_rand random( 1 );
	for( int round = 0; round < 20000; round++ ) {
		std::string damaged = text;
		// Runs one to four times, as 0 is included.
		for( int i = random() % 4; i >= 0; i-- ) {
			// The literal has 25 characters with its embedded zero; the divisor must change along
			// with it.
			damaged[random() % damaged.length()] = "\n\t :-[]{}&*!|>'\"%@?,#x\\\0\xFF"[random() % 25];
		}
		if( random() % 4 == 0 ) {
			damaged.resize( random() % damaged.length() );
		}
		ASSERT_NE( Parse( damaged ), "internal error" );
	}
}

} // namespace
