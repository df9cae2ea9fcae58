/*
 * Answers questions about types by name. A predefined type looks in its operator table and its
 * list of conversions; a dynamic type adds fields of its own and passes the rest on to its base.
 * Types are compared by address, so each must exist once only.
 */
#include <Interpreter/TypeDescription.h>

using VObj::CString;
using VObj::CUnicodeString;
using VObj::Verify;

// ---- Predefined types -----------------------------------------------------------------------------------------------

CPredefinedTypeDescription::CPredefinedTypeDescription( TTypeId type, const char16_t* languageName,
		const char* nativeCodeName, const char* defaultText ) :
	CTypeDescription( &TypeInterpreters[type] ),
	languageName( languageName ),
	nativeCodeName( nativeCodeName ),
	defaultText( defaultText )
{
}

void CPredefinedTypeDescription::SetConversions( const CTypeConversion* first, int count )
{
	// Only the pointer is kept, so the array must outlive this description.
	conversions = first;
	conversionCount = count;
}

const int* CPredefinedTypeDescription::ResolveMember( const CUnicodeString& name ) const
{
	const VObj::CArray<const OperatorRecord*> found = TypeMethodTable.NameIndex.FindAllByName( name );
	// An unknown name fails here, and so does one that several operators share.
	Verify( found.size() == 1 );
	return &found.front()->HandlerIndex;
}

const CTypeConversion* CPredefinedTypeDescription::FindConversion( const CTypeDescription& target ) const
{
	const CTypeConversion* const end = conversions + conversionCount;
	// Before SetConversions both ends are null, so nothing is found and the answer is null.
	const CTypeConversion* const found = std::find_if( conversions, end,
		[&]( const CTypeConversion& conversion ) { return conversion.Target == &target; } );
	return found == end ? nullptr : found;
}

TTypeId FindTypeByLanguageName( const CUnicodeString& name )
{
	for( const CPredefinedTypeDescription& type : PredefinedTypeTable ) {
		if( NamesEqual( type.LanguageName(), name ) ) {
			return type.TypeId();
		}
	}
	VObj::GenerateInternalError();
}

// ---- Dynamic types --------------------------------------------------------------------------------------------------

CDynamicTypeDescription::CDynamicTypeDescription( CUnicodeString name, CTypeDescription& base ) :
	CTypeDescription( base.TypeInterpreter() ),
	name( std::move( name ) ),
	base( base ),
	toBase{ &base, this, nullptr, 0 }
{
}

// Defined here because CFieldDescription is still incomplete inside the class, and deleting the
// fields needs it complete.
CDynamicTypeDescription::~CDynamicTypeDescription() = default;

int CDynamicTypeDescription::AddField( CTypeDescription& type, const CUnicodeString& fieldName,
	CCodeReferenceObject* origin )
{
	Verify( FindField( fieldName ) == nullptr );
	// Taken before the field is added, so it is the field's position in the array. With index 2
	// the access template calls GetTypifiedField( *%0, 2 ).
	const int index = GetFieldCount();
	const CString native( type.GetNativeCodeName() );
	fields.push_back( std::make_unique<CFieldDescription>( CFieldDescription{
		&type,
		dynamic_cast<CDynamicTypeDescription*>( &type ),
		fieldName,
		CString( "( static_cast<" ) + native + ">( CTypeInterpreter<PTD_" + native + ">::GetTypifiedField( *%0, "
			+ VObj::ToUtf8( VObj::Str( index ) ) + " ) ) )",
		index,
		origin,
		false
	} ) );
	// A name that begins with a blank has an empty first word.
	const std::u16string_view words = fieldName;
	// Adds the rest of the name from each word on: "left upper corner" goes in at 0, 5 and 11, as
	// itself, "upper corner" and "corner". After the last word both searches give npos, which ends
	// the loop.
	for( size_t word = 0; word != words.npos; ) {
		names.AddToNameIndex( words.substr( word ), fields.back().get() );
		word = words.find_first_not_of( u' ', words.find( u' ', word ) );
	}
	return index;
}

void CDynamicTypeDescription::SetFieldFlag( int index, bool flag )
{
	Field( index ).Flag = flag;
}

CFieldDescription& CDynamicTypeDescription::Field( int index ) const
{
	Verify( index >= 0 && index < GetFieldCount() );
	return *fields[index];
}
