// Hosts are compiled with these numbers and store them. The other tests use the names, and wouldn't notice a change.
#include <Morphology/inc/IRecognitionRequestProcessor.h>
#include <RecognizerHP/inc/ICheckmarkRecognizerSession.h>
#include <RecognizerHP/inc/IRecognizerSession.h>
#include <gtest/gtest.h>
#include <vector>

namespace {

using CNumbers = std::vector<int64_t>;

} // namespace

TEST( PublicNumbers, OfRequestsStay )
{
	using P = IRecognizerParams;
	using I = IRecognizerRequestItem;

	EXPECT_EQ( ( CNumbers{ P::RO_OneWordPerLine, P::RO_LinesAreApart, P::RO_LeaveUnread, P::RO_ItemsAreApart, P::RO_FindErasures,
		P::RO_CharacterVariants, P::RO_WordVariants } ), ( CNumbers{ 1, 6, 8, 9, 19, 24, 25 } ) );
	EXPECT_EQ( ( CNumbers{ P::CM_Upper, P::CM_Lower, P::HM_MostDoubtful, P::HM_Doubtful, P::HM_Uncertain, P::HM_All,
		P::FastSpeedLevel } ), ( CNumbers{ 1, 2, 1, 2, 3, 4, 80 } ) );
	EXPECT_EQ( ( CNumbers{ FK_OnRule, FK_InBox, FK_Cells, FK_Boxes, FK_Comb, FK_CombInBox, FK_JoinedBoxes } ),
		( CNumbers{ 1, 2, 10, 11, 12, 13, 14 } ) );
	EXPECT_EQ( ( CNumbers{ I::InLooseFrame, I::InTightFrame, I::LastKind, IGeometryMark::AtLeftEdge, IGeometryMark::AtRightEdge,
		IFrameElement::Margin, ILineGeometry::UnknownCellWidth } ), ( CNumbers{ 2, 3, 4, 0, 1, 2, -1 } ) );
	EXPECT_EQ( ( CNumbers{ IRecognizerImage::NoReadParameter, IRecognizerImage::White, IRecognizerSession::SecondLayerCharacter,
		Morphology::MorphologyDictionary::RecognitionMode, Morphology::LineSpeller::ReportMode } ),
		( CNumbers{ -1, 0xFFFFFF, 0x1000000, 2, 15 } ) );
	EXPECT_EQ( ( CNumbers{ ICheckmarkField::Automatic, ICheckmarkField::FramedBox, ICheckmarkField::PlainMark,
		ICheckmarkField::Circle } ), ( CNumbers{ 0, 1, 2, 3 } ) );
}

TEST( PublicNumbers, OfAnswersStay )
{
	using enum IRecognizerCallback::TTip;
	using enum IRecognizerTextWordVariant::TModelCode;

	EXPECT_EQ( ( CNumbers{ LowResolution, HighResolution, SmallText, TouchingCharacters, BrokenCharacters, SolidArea, BadWriting,
		UnknownWords, ManyLanguages, IRecognizerCallback::WholeRequest } ), ( CNumbers{ 1, 2, 3, 4, 5, 6, 8, 9, 10, 0xFFFFFFFF } ) );
	EXPECT_EQ( ( CNumbers{ MC_Word, MC_RegExp, MC_TwoLanguages, MC_Number, MC_WordWithDigits, MC_TwoLanguagesWithDigits,
		MC_Irregular, MC_MixedLetters, MC_Punctuation, MC_None } ), ( CNumbers{ 0, 1, 2, 4, 6, 7, 9, 10, 14, 17 } ) );
	EXPECT_EQ( ( CNumbers{ ICheckmarkField::Empty, ICheckmarkField::Marked, ICheckmarkField::Dirt,
		ICheckmarkField::UnknownPercentage } ), ( CNumbers{ 0, 1, 2, -1 } ) );
}
