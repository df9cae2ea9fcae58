// Machine code that is made while the program runs, for one image or one set of features at a time: a comparison that
// is repeated for thousands of patterns has the image built in.
//
// The memory of the code is mapped twice. One mapping can be written, the other one executed, and none can do both.
#pragma once
#include <VellObjects/Settings.h>
#include <cstdint>
#include <cstring>
#include <initializer_list>
#include <memory>
#include <span>
#include <vector>

// Off, every comparison runs its plain function.
extern const VObj::CCacheSetup<bool> JitCodeEnabled;

// The code that is made here is for one kind of processors. On others, plain functions that give the same results stand
// in for it.
#ifdef __x86_64__
inline constexpr bool IsJitCodeSupported = true;
#else
inline constexpr bool IsJitCodeSupported = false;
#endif

// Code that is being put together. Jumps are relative, so that it can run at any address.
class CJitCodeBuilder {
public:
	void Add( std::initializer_list<uint8_t> bytes ) { code.insert( code.end(), bytes ); }
	void Add32( int32_t value ) { AddBytes( &value, sizeof( value ) ); }
	void Add64( uint64_t value ) { AddBytes( &value, sizeof( value ) ); }
	// Replaces what was added there.
	void Set32( int offset, int32_t value ) { std::memcpy( &code[offset], &value, sizeof( value ) ); }
	void Set64( int offset, uint64_t value ) { std::memcpy( &code[offset], &value, sizeof( value ) ); }

	int Size() const { return static_cast<int>( code.size() ); }
	std::span<const uint8_t> Code() const { return code; }

private:
	std::vector<uint8_t> code;

	void AddBytes( const void* value, int size )
	{
		const uint8_t* const bytes = static_cast<const uint8_t*>( value );
		code.insert( code.end(), bytes, bytes + size );
	}
};

// Code that can run, or none. It never changes. Copies share it, and its memory is used anew when the last one is gone.
class CJitCode {
public:
	CJitCode() noexcept = default;
	// Copies the bytes. Without memory for them: a CMemoryException.
	explicit CJitCode( std::span<const uint8_t> bytes );

	// The function that begins at this byte.
	template<class TFunction>
	TFunction* Function( int offset = 0 ) const noexcept
		{ return reinterpret_cast<TFunction*>( reinterpret_cast<uintptr_t>( code.get() ) + offset ); }

private:
	std::shared_ptr<const uint8_t> code;
};
