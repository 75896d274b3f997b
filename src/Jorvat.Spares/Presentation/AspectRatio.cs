/*
 * Names the three screen shapes that ScreenExtensions.Aspect tells apart.
 */
namespace Jorvat.Spares.Presentation;

public enum AspectRatio
{
    SixteenToNine,
    FourToThree,
    SixteenToTen,
}
