// What users are told, by message id.
#include <VellObjects/Errors.h>
#include <algorithm>
#include <iterator>

namespace VObj {

namespace {

struct CMessageText {
	std::string_view id;
	std::u16string_view text;
};

// Ascending by id.
constexpr CMessageText messages[] = {
	{ "ERR_BAD_ARCHIVE", u"The file %0 is damaged." },
	{ "ERR_BAD_ARCHIVE_VERSION", u"The file %0 was made by a version of the program that is not supported." },
	{ "ERR_CNN_TWO_STAGE_GRAPHEME_CLASSIFIER_BAD_BINDING",
		u"The networks of the two-stage character classifier do not fit together." },
	{ "ERR_CVX_MODELDATA_CYCLE", u"The model data %0 refer to themselves." },
	{ "ERR_CVX_YAMLHELPER_INCLUDE_CYCLE", u"%0: %1 includes a file that holds it." },
	{ "ERR_CVX_YAMLHELPER_MAPPING_EXPECTED", u"%0: %1 must be a mapping." },
	{ "ERR_CVX_YAMLHELPER_SCALAR_EXPECTED", u"%0: %1 must be a single value." },
	{ "ERR_FILE_ACCESS_DENIED", u"The access to the file %0 was denied." },
	{ "ERR_FILE_NOT_FOUND", u"The file %0 was not found." },
	{ "ERR_FILE_OTHER", u"The file %0 cannot be used." },
	{ "ERR_FILE_READ_FAULT", u"The file %0 cannot be read." },
	{ "ERR_FILE_WRITE_FAULT", u"The file %0 cannot be written." },
	{ "ERR_INTERNAL_PROGRAM_ERROR", u"Internal program error: %0, line %1." },
	{ "ERR_INTERPRETER_ACCESSING_NOT_GENERATED_HYPOTHESIS", u"A sub-element is used before it has been generated." },
	{ "ERR_INTERPRETER_ACCESSING_NULL_HYPOTHESIS", u"The element %0 is used, but the character has none." },
	{ "ERR_INTERPRETER_ERROR", u"%0 (line %1)" },
	{ "ERR_INTERPRETER_EXPORT_HYPOTHESIS_WITH_SAME_TYPE", u"An element of this class has been exported already." },
	{ "ERR_INTERPRETER_LOWER_BASELINE_VALUE_INCORRECT", u"The lower base line lies outside the allowed range." },
	{ "ERR_INTERPRETER_SETTING_STRUCT_ELEMENT", u"An element of a structure cannot be set." },
	{ "ERR_INTERPRETER_UNDEFINED_INSTRUCTION", u"Undefined instruction." },
	{ "ERR_INTERPRETER_UPPER_BASELINE_VALUE_INCORRECT", u"The upper base line lies outside the allowed range." },
	{ "ERR_INTERPRETER_VARIABLE_HASNT_BEEN_INITIALIZED", u"A variable is used before it has a value." },
	{ "ERR_OUT_OF_MEMORY", u"There is not enough memory." },
	{ "ERR_RE_SYNTAX", u"The regular expression %0 is wrong at character %1." },
	{ "ERR_RE_TOO_LARGE", u"The regular expression %0 is too large." },
	{ "ERR_SYSTEM", u"System error %0: %1" },
	{ "ERR_TV_CALLIGRAPH_OPERATION_REQUIRES_TOP_LEVEL", u"The operation is allowed for a top-level element only." },
	{ "ERR_TV_PATTERNS_FILE_CORRUPTED", u"The pattern file %0 is damaged." },
	{ "ERR_TV_PATTERNS_FILE_INCOMPATIBLE", u"The pattern file %0 does not fit this version of the program." },
	{ "ERR_VF_YAML_SYNTAX", u"%0, line %1: %2." },
	{ "ERR_ZQ_FRAMEWORK_TASKOPTION_PARSE_ERROR", u"The task option %0 has a value that cannot be read: %1" },
	{ "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION", u"Access violation." },
	{ "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_EXECUTE_FAULT", u"executing" },
	{ "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_OTHER_FAULT", u"accessing" },
	{ "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_READ_FAULT", u"reading" },
	{ "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_WITH_PARAMS", u"Access violation at %0 while %2 address %1." },
	{ "MSG_CVX_SEH_EXCEPTION_ACCESS_VIOLATION_WRITE_FAULT", u"writing" },
	{ "MSG_CVX_SEH_EXCEPTION_ARRAY_BOUNDS_EXCEEDED", u"Array bounds exceeded." },
	{ "MSG_CVX_SEH_EXCEPTION_BREAKPOINT", u"Breakpoint." },
	{ "MSG_CVX_SEH_EXCEPTION_DATATYPE_MISALIGNMENT", u"Misaligned data." },
	{ "MSG_CVX_SEH_EXCEPTION_FLOAT_MULTIPLE_FAULTS", u"Several floating-point faults." },
	{ "MSG_CVX_SEH_EXCEPTION_FLOAT_MULTIPLE_TRAPS", u"Several floating-point traps." },
	{ "MSG_CVX_SEH_EXCEPTION_FLT_DENORMAL_OPERAND", u"Denormal floating-point operand." },
	{ "MSG_CVX_SEH_EXCEPTION_FLT_DIVIDE_BY_ZERO", u"Floating-point division by zero." },
	{ "MSG_CVX_SEH_EXCEPTION_FLT_INEXACT_RESULT", u"Inexact floating-point result." },
	{ "MSG_CVX_SEH_EXCEPTION_FLT_INVALID_OPERATION", u"Invalid floating-point operation." },
	{ "MSG_CVX_SEH_EXCEPTION_FLT_OVERFLOW", u"Floating-point overflow." },
	{ "MSG_CVX_SEH_EXCEPTION_FLT_STACK_CHECK", u"Floating-point stack overflow or underflow." },
	{ "MSG_CVX_SEH_EXCEPTION_FLT_UNDERFLOW", u"Floating-point underflow." },
	{ "MSG_CVX_SEH_EXCEPTION_GENERIC_ADDRESS", u"Address: %0" },
	{ "MSG_CVX_SEH_EXCEPTION_GENERIC_DESCRIPTION", u"Processor exception %0." },
	{ "MSG_CVX_SEH_EXCEPTION_GENERIC_PARAMS", u"Parameters:" },
	{ "MSG_CVX_SEH_EXCEPTION_ILLEGAL_INSTRUCTION", u"Illegal instruction." },
	{ "MSG_CVX_SEH_EXCEPTION_INT_DIVIDE_BY_ZERO", u"Integer division by zero." },
	{ "MSG_CVX_SEH_EXCEPTION_INT_OVERFLOW", u"Integer overflow." },
	{ "MSG_CVX_SEH_EXCEPTION_INVALID_HANDLE", u"Invalid handle." },
	{ "MSG_CVX_SEH_EXCEPTION_IN_PAGE_ERROR", u"A page of memory could not be loaded." },
	{ "MSG_CVX_SEH_EXCEPTION_IN_PAGE_ERROR_WITH_PARAMS",
		u"At %0 the page of memory with address %1 could not be loaded. Status: %2" },
	{ "MSG_CVX_SEH_EXCEPTION_MICROSOFT_CPP", u"Exception of the C++ run-time library." },
	{ "MSG_CVX_SEH_EXCEPTION_NO_MEMORY", u"Not enough memory." },
	{ "MSG_CVX_SEH_EXCEPTION_PRIV_INSTRUCTION", u"Privileged instruction." },
	{ "MSG_CVX_SEH_EXCEPTION_STACK_OVERFLOW", u"Stack overflow." },
	{ "MSG_CVX_YAMLHELPER_YAML_IN_MEMORY", u"(text in memory)" },
	{ "MSG_TVHP_COMMON_WRITING_STYLE_NAME", u"Common" },
	{ "MSG_WARNING", u"Warning: %0" },
};
static_assert( std::ranges::is_sorted( messages, std::ranges::less(), &CMessageText::id ) );

} // namespace

CUnicodeString CMessage::Text( std::initializer_list<CUnicodeString> parameters ) const
{
	const CMessageText* const message = std::ranges::lower_bound( messages, id, std::ranges::less(), &CMessageText::id );
	if( message == std::end( messages ) || message->id != id ) {
		return ToUnicode( id );
	}
	const std::u16string_view text = message->text;
	std::u16string result;
	for( size_t i = 0; i < text.length(); i++ ) {
		if( text[i] != u'%' || i + 1 == text.length() || text[i + 1] < u'0' || text[i + 1] > u'9' ) {
			result += text[i];
			continue;
		}
		const size_t parameter = text[++i] - u'0';
		if( parameter < parameters.size() ) {
			result += parameters.begin()[parameter].View();
		} else if( result.ends_with( u' ' ) ) {
			result.pop_back();
		}
	}
	return result;
}

} // namespace VObj
